#pragma once

#include "foundation/Clock.h"
#include "panels/TopMenuButton.h"
#include "study/MenuClickEvent.h"

/// The tools at the top of the study. It opens nothing itself: each click is a MenuClickEvent with the button's key,
/// and whether the button is now selected. Which buttons there are depends on who is logged in.
class TopMainMenu : public EventDispatcher
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the application has one")
    Q_PROPERTY(QVariantList buttons READ buttons NOTIFY buttonsChanged)

public:
    static inline const QString MENU_BOARD = QStringLiteral("BOARD");
    static inline const QString MENU_FONTSIZE = QStringLiteral("FONTSIZE");
    static inline const QString MENU_DICTIONARY = QStringLiteral("DICTIONARY");
    static inline const QString MENU_KXPOINT = QStringLiteral("KXPOINT");
    static inline const QString MENU_WORDLIST = QStringLiteral("WORDLIST"); ///< a panel without a button
    static inline const QString MENU_QUESTION = QStringLiteral("QUESTION");
    static inline const QString MENU_BUGREPORT = QStringLiteral("BUGREPORT");
    static inline const QString MENU_SETTING = QStringLiteral("SETTING");
    static inline const QString MENU_CLOSE = QStringLiteral("CLOSE");

    explicit TopMainMenu(QObject *parent = nullptr);

    /// The study's; none before it starts.
    static inline QPointer<TopMainMenu> topMenu;

    /// Those that the user has on this machine, from left to right.
    QVariantList buttons() const;
    /// None for a key without a button, or when the user has no such button.
    TopMenuButton *getMenuControl(const QString &key) const;

    /// Shows the font size only in steps that follow it.
    void setStepCode(const QString &stepCode);
    void setSelected(bool selected) { m_selected = selected; }
    /// `false` turns all tools over: hidden ones come back. The user may have changed since the last call.
    void visibleTopMenu(bool show, bool hideDictionaryLater = false);
    void visibleBoardMenu(bool show);
    /// The same for a page, which may stand alone: whether there is anything to write on now.
    static void offerBoard(bool offer);
    void clearSelected();
    /// The tool was opened without its button, whose next click closes it.
    void select(const QString &key);
    void clearPreMenu() { m_lastKey.clear(); }
    void setEnableMenu(const QString &key, bool enabled);
    /// All but the way out.
    void setToolsEnabled(bool enabled);
    void setToggleMenu(const QString &key);

    /// Comes before what the press itself may close. One that ends beside the button changes nothing.
    Q_INVOKABLE void press(const TopMenuButton *button);
    Q_INVOKABLE void click(TopMenuButton *button);

Q_SIGNALS:
    void buttonsChanged();

private:
    void fontVisible();

    QList<TopMenuButton *> m_buttons;
    QVariantList m_shown; ///< what the view was last told of
    Clock::Timer m_hiding = 0; ///< of the dictionary
    QString m_stepCode;
    bool m_selected = true;
    QString m_lastKey;
};
