#pragma once

#include "controls/Look.h"
#include "globals/AppSkinInfo.h"
#include "study/LearningEvent.h"
#include "study/ScriptManager.h"
#include "study/StudyTreeMenu.h"
#include "study/VariableTimer.h"

#include <QUrl>

/// The panel at the left of the study: the titles of book and unit, the study tree and the study's time. Each choice in
/// the tree passes through it as a MenuClickEvent, which the shell may refuse.
class LeftMainMenu : public EventDispatcher
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the application has one")
    Q_PROPERTY(QString heading READ heading CONSTANT)
    Q_PROPERTY(QUrl picture READ picture CONSTANT)
    Q_PROPERTY(QString bookTitle READ bookTitle NOTIFY titlesChanged)
    Q_PROPERTY(QString unitTitle READ unitTitle NOTIFY titlesChanged)
    Q_PROPERTY(bool isUnitShown READ isUnitShown NOTIFY unitShownChanged)
    Q_PROPERTY(StudyTreeMenu *contentsMenuControl READ contentsMenuControl CONSTANT)
    Q_PROPERTY(ScriptManager *scriptMap READ scriptMap CONSTANT)
    Q_PROPERTY(VariableTimer *vtimerControl READ vtimerControl CONSTANT)
    Q_PROPERTY(QColor backgroundColor READ backgroundColor CONSTANT)
    Q_PROPERTY(QColor boundColor READ boundColor CONSTANT)
    Q_PROPERTY(QColor bookColor READ bookColor CONSTANT)
    Q_PROPERTY(QColor unitColor READ unitColor CONSTANT)
    Q_PROPERTY(QColor menuBackgroundColor READ menuBackgroundColor CONSTANT)
    Q_PROPERTY(QColor menuSplitterColor READ menuSplitterColor CONSTANT)
    Q_PROPERTY(QColor barColor READ barColor CONSTANT)
    Q_PROPERTY(QColor timerColor READ timerColor CONSTANT)
    Q_PROPERTY(QColor clockColor READ clockColor CONSTANT)

public:
    explicit LeftMainMenu(QObject *parent = nullptr);

    /// The panel's tree. Pages may disable it, and choose a step by a MenuClickEvent that they dispatch on it.
    static inline QPointer<StudyTreeMenu> LEFT_MENU;

    const QString &bookTitle() const { return m_bookTitle; }
    void setBookTitle(const QString &title);
    const QString &unitTitle() const { return m_unitTitle; }
    void setUnitTitle(const QString &title);
    bool isUnitShown() const { return m_isUnitShown; }
    Q_INVOKABLE void toggleUnit();

    /// The names come before the menu that is made with them.
    void setContentsMenuCodeInfo(const CodeInfo &names) { m_tree.setCodeInfo(names); }
    void setContentsMenu(const MenuStepInfo::Node &root) { m_tree.setMsi(root); }
    void setContentsMenuEnabled(bool enabled) { m_tree.setEnabled(enabled); }
    /// Chooses a step as the learner would.
    void setSelectedContentsMenu(StudyMenuCodeEnum menu) { m_tree.SelectMenu(menu); }

    void updateProgress(const QString &menuCode, int progress) { m_tree.ProgressValue(menuCode, progress); }
    /// Of the group that holds the page's step.
    void updateProgressOf(const LearningEvent &event);
    /// Counts up from where it stands.
    void startTimer();

    static QColor backgroundColor() { return AppSkinInfo::colour("left_area", "bg_color", Look::paper()); }
    static QColor boundColor() { return AppSkinInfo::colour("left_area", "bound_color", Look::line()); }
    static QColor bookColor() { return AppSkinInfo::colour("left_area/book_title", "color", Look::ink()); }
    static QColor unitColor() { return AppSkinInfo::colour("left_area/unit_title", "color", Look::ink()); }
    static QColor menuBackgroundColor()
    {
        return AppSkinInfo::colour("left_area/menu_item", "bg_color", Look::paper());
    }
    static QColor menuSplitterColor() { return AppSkinInfo::colour("left_area/menu_splitter", "color", Look::line()); }
    /// That of the progress bars, also for the bar that tells of rows out of sight.
    static QColor barColor()
    {
        return AppSkinInfo::colour("left_area/menu_item/logic", "menu_progressbar_color", Look::frame());
    }
    static QColor timerColor() { return AppSkinInfo::colour("left_area/vtimer", "timer_color", Look::paper()); }
    static QColor clockColor() { return AppSkinInfo::colour("left_area/vtimer", "clock_color", Look::paper()); }

    static QString heading();
    /// The one at the panel's foot.
    static QUrl picture();
    StudyTreeMenu *contentsMenuControl() { return &m_tree; }
    static ScriptManager *scriptMap() { return &ScriptManager::getInstance(); }
    VariableTimer *vtimerControl() { return &m_timer; }

Q_SIGNALS:
    void titlesChanged();
    void unitShownChanged();

private:
    void passOn(MenuClickEvent &choice);

    StudyTreeMenu m_tree;
    VariableTimer m_timer;
    QString m_bookTitle, m_unitTitle;
    bool m_isUnitShown = false;
};
