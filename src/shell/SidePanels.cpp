#include "shell/SidePanels.h"

#include "controls/Look.h"
#include "foundation/Const.h"
#include "study/StepTraits.h"

namespace
{

constexpr int StageWidth = 1280;
constexpr int StageHeight = 752;
constexpr int StudyMenuWidth = 285;
constexpr int ButtonBottom = 52;
constexpr int PanelGap = 16;

} // namespace

SidePanels::SidePanels(PageLife &pages, TopMainMenu &topMenu)
    : m_pages(pages)
    , m_topMenu(topMenu)
{
    m_lwOperate.verticalPosition = LayerWindowPosition::BOTTOM;
    m_lwOperate.verticalGap = PanelGap;
    m_lwOperate.keepsKeys = true;
    m_lwOperate.closesBeside = true;
    connect(&m_lwOperate, &Popup::pressedOutside, this, &SidePanels::layerWindowClose);
    connect(&m_lwOperate, &Popup::closed, this, [this] {
        if (auto *panel = qobject_cast<SidePanel *>(m_lwOperate.panel()))
            panel->onRemove();
    });
    connect(&m_dictionary, &DictionaryMobile::notesWanted, this, [this] { TopMenuShower(TopMainMenu::MENU_WORDLIST); });
    connect(&m_dictionary, &DictionaryMobile::WindowsPositionXChange, &m_lwOperate, &LayerWindow::shift);
    connect(&m_wordlist, &WordList::wordWanted, this,
        [this](const QString &word) { TopMenuShower(TopMainMenu::MENU_DICTIONARY, word); });
    connect(&m_fontsize, &FontSize::chosen, this,
        [this](double size) { m_pages.runCommand(SPGCommandEnums::ChangeFontSize, size); });
    for (const SidePanel *panel : {static_cast<SidePanel *>(&m_fontsize), static_cast<SidePanel *>(&m_question),
             static_cast<SidePanel *>(&m_bugreport)})
        connect(panel, &SidePanel::Close, this, &SidePanels::layerWindowClose);
    connect(&m_pages, &PageLife::commanded, this, &SidePanels::spgCommandListener);
    connect(&m_pages, &PageLife::pageLoaded, this, &SidePanels::pageLoaded);
    connect(&m_pages, &PageLife::pageChanged, this, [this] {
        if (m_pages.page())
            connect(m_pages.page(), &StudyPageGroup::fullScreenChanged, this, &SidePanels::pageAreaChanged,
                Qt::UniqueConnection);
        Q_EMIT pageAreaChanged();
    });
    connect(this, &SidePanels::studyMenuToggled, this, &SidePanels::pageAreaChanged);
    connect(&m_pages, &PageLife::introducingChanged, this, [this] {
        m_topMenu.setToolsEnabled(!m_pages.isIntroducing());
        if (m_pages.isIntroducing())
            m_setting.sound()->stop(); // or the direction would wait for what nobody can stop now
    });
    connect(&m_pages, &PageLife::topMenuToggled, this, [this] { m_topMenu.visibleTopMenu(false); });
    m_topMenu.listen(
        MenuClickEvent::MENU_CLICK, this, [this](MenuClickEvent &event) { TopMainMenuClickHandler(event); });
}

void SidePanels::pageLoaded(const QString &stepCode)
{
    const StepTraits &traits = StepTraits::of(stepCode);
    m_topMenu.setStepCode(stepCode);
    m_topMenu.visibleTopMenu(!traits.isDesktopOnly, traits.hidesDictionary);
    m_topMenu.visibleBoardMenu(traits.hasBoard);
    const bool isDictionary = m_lwOperate.panel() == &m_dictionary || m_lwOperate.panel() == &m_wordlist;
    if (isDictionary && traits.hidesDictionary)
        layerWindowClose();
}

void SidePanels::TopMainMenuClickHandler(const MenuClickEvent &event)
{
    if (event.menuKey == TopMainMenu::MENU_CLOSE) {
        Q_EMIT closeWanted();
    } else if (event.menuKey == TopMainMenu::MENU_BOARD) {
        layerWindowClose();
        Q_EMIT boardWanted();
    } else if (event.selected) {
        TopMenuShower(event.menuKey);
    } else {
        m_lwOperate.close();
    }
}

void SidePanels::TopMenuShower(const QString &key, const QString &word)
{
    m_lwOperate.close();
    const bool isWordList = key == TopMainMenu::MENU_WORDLIST; // it has no button of its own
    const TopMenuButton *button = m_topMenu.getMenuControl(isWordList ? TopMainMenu::MENU_DICTIONARY : key);
    SidePanel *panel = panelOf(key);
    if (!button || !panel)
        return;
    panel->initData();
    m_lwOperate.setPanel(panel, panel->view());
    if (!word.isEmpty())
        m_dictionary.lookUp(word);
    m_lwOperate.radius = Look::tileRadius() + 4;
    m_lwOperate.openBeside({StageWidth - button->fromRight, 0, 0, ButtonBottom});
}

/// None for what is no panel.
SidePanel *SidePanels::panelOf(const QString &key)
{
    if (key == TopMainMenu::MENU_DICTIONARY)
        return &m_dictionary;
    if (key == TopMainMenu::MENU_WORDLIST)
        return &m_wordlist;
    if (key == TopMainMenu::MENU_FONTSIZE)
        return &m_fontsize;
    if (key == TopMainMenu::MENU_KXPOINT)
        return &m_kxpoint;
    if (key == TopMainMenu::MENU_QUESTION)
        return &m_question;
    if (key == TopMainMenu::MENU_BUGREPORT)
        return &m_bugreport;
    if (key == TopMainMenu::MENU_SETTING)
        return &m_setting;
    return nullptr;
}

void SidePanels::layerWindowClose()
{
    m_lwOperate.close();
    m_topMenu.clearSelected();
}

void SidePanels::spgCommandListener(const SPGCommand &command)
{
    if (command.commandEnums == SPGCommandEnums::SearchWord) {
        TopMenuShower(TopMainMenu::MENU_DICTIONARY, command.data.toString());
        m_topMenu.select(TopMainMenu::MENU_DICTIONARY);
    } else if (command.commandEnums == SPGCommandEnums::CloseApp) {
        Q_EMIT closeWanted();
    }
}

QRectF SidePanels::pageArea() const
{
    const int left = !isPageAlone() && m_isStudyMenuShown ? StudyMenuWidth : 0;
    const int top = isPageAlone() ? 0 : PageLife::TopBarHeight;
    return QRectF(left, top, StageWidth - left, StageHeight - top);
}

void SidePanels::toggleStudyMenu()
{
    if (NoticePopup::isPopup())
        return;
    m_isStudyMenuShown = !m_isStudyMenuShown;
    Const::isClickStudyMenu = m_isStudyMenuShown;
    Q_EMIT studyMenuToggled();
    m_pages.firstOpenScaleCalc();
}
