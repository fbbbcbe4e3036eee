#pragma once

#include "panels/BugReport.h"
#include "panels/DictionaryMobile.h"
#include "panels/FontSize.h"
#include "panels/KXPoint.h"
#include "panels/Question.h"
#include "panels/SettingPanel.h"
#include "panels/TopMainMenu.h"
#include "panels/WordList.h"
#include "popups/LayerWindow.h"
#include "shell/PageLife.h"

/// What the learner does around the page: the tools of the top menu, each in the one side window, and the study menu at
/// the left, which can be hidden.
class SidePanels : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the application has one")
    Q_PROPERTY(bool isStudyMenuShown MEMBER m_isStudyMenuShown NOTIFY studyMenuToggled FINAL)
    /// The page alone is on the screen, without the menus.
    Q_PROPERTY(bool isPageAlone READ isPageAlone NOTIFY pageAreaChanged FINAL)
    /// Where the page lies on the stage.
    Q_PROPERTY(QRectF pageArea READ pageArea NOTIFY pageAreaChanged FINAL)

public:
    SidePanels(PageLife &pages, TopMainMenu &topMenu);

    /// Opens the tool's panel below its button; the dictionary looks the word up.
    void TopMenuShower(const QString &key, const QString &word = {});
    void layerWindowClose();
    Q_INVOKABLE void toggleStudyMenu();
    bool isPageAlone() const { return m_pages.page() && m_pages.page()->isFullScreen(); }
    QRectF pageArea() const;

Q_SIGNALS:
    void studyMenuToggled();
    void pageAreaChanged();
    void closeWanted();
    void boardWanted();

private:
    SidePanel *panelOf(const QString &key);
    void TopMainMenuClickHandler(const MenuClickEvent &event);
    void spgCommandListener(const SPGCommand &command);
    void pageLoaded(const QString &stepCode);

    PageLife &m_pages;
    TopMainMenu &m_topMenu;
    DictionaryMobile m_dictionary;
    WordList m_wordlist;
    FontSize m_fontsize;
    KXPoint m_kxpoint;
    Question m_question;
    BugReport m_bugreport;
    SettingPanel m_setting;
    LayerWindow m_lwOperate; ///< after the panels, which it leaves before they go
    bool m_isStudyMenuShown = false;
};
