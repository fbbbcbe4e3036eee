#include "panels/TopMainMenu.h"

#include "foundation/Const.h"
#include "globals/AppGlobalInfos.h"
#include "study/StepTraits.h"

namespace
{

constexpr int HideDictionaryMs = 500;

bool isOfUser(const QString &key)
{
    const UserEntity *user = AppGlobalInfos::getInstance().currentUser();
    const bool isStudent = !user || user->userType == UserTypeEnum::Student;
    if (key == TopMainMenu::MENU_BOARD || key == TopMainMenu::MENU_FONTSIZE)
        return !isStudent;
    if (key == TopMainMenu::MENU_KXPOINT || key == TopMainMenu::MENU_QUESTION)
        return isStudent;
    return true;
}

bool isOnThisMachine(const QString &key)
{
    return Const::machineEnum != MachineEnums::MOBILE
        || (key != TopMainMenu::MENU_BUGREPORT && key != TopMainMenu::MENU_QUESTION);
}

} // namespace

TopMainMenu::TopMainMenu(QObject *parent)
    : EventDispatcher(parent)
{
    for (const auto &[id, image] : {std::pair("ibeBoard", "whiteboard"), std::pair("ibeFontSize", "fontsize"),
             std::pair("ibeDictionary", "dic"), std::pair("ibeKXPoint", "point"), std::pair("ibeQuestion", "question"),
             std::pair("ibeBugReport", "bug"), std::pair("ibeSetting", "setup"), std::pair("ibeClose", "power")})
        m_buttons.append(new TopMenuButton(id, image, this));
    fontVisible();
}

QVariantList TopMainMenu::buttons() const
{
    QVariantList shown;
    for (TopMenuButton *button : m_buttons) {
        if (isOfUser(button->key()) && isOnThisMachine(button->key()))
            shown.append(QVariant::fromValue(button));
    }
    return shown;
}

TopMenuButton *TopMainMenu::getMenuControl(const QString &key) const
{
    for (TopMenuButton *button : m_buttons) {
        if (button->key() == key)
            return isOfUser(key) ? button : nullptr;
    }
    return nullptr;
}

void TopMainMenu::setStepCode(const QString &stepCode)
{
    m_stepCode = stepCode;
    fontVisible();
}

void TopMainMenu::fontVisible()
{
    const bool isFollowed = StepTraits::of(m_stepCode).hasFontSize;
    for (TopMenuButton *button : m_buttons) {
        if (button->key() == MENU_FONTSIZE) {
            button->set(&TopMenuButton::isVisible, isFollowed);
            button->set(&TopMenuButton::hasWidth, isFollowed);
        }
    }
}

void TopMainMenu::visibleTopMenu(bool show, bool hideDictionaryLater)
{
    const bool isVisible = show || !getMenuControl(MENU_SETTING)->isVisible;
    for (TopMenuButton *button : m_buttons) {
        if (button->key() != MENU_CLOSE)
            button->set(&TopMenuButton::isVisible, isVisible);
    }
    if (show) {
        fontVisible();
        Clock::instance().cancel(m_hiding);
    }
    if (hideDictionaryLater) {
        m_hiding = Clock::instance().later(
            HideDictionaryMs, this, [this] { getMenuControl(MENU_DICTIONARY)->set(&TopMenuButton::isVisible, false); });
    }
    if (m_shown != buttons()) {
        m_shown = buttons();
        Q_EMIT buttonsChanged();
    }
}

void TopMainMenu::visibleBoardMenu(bool show)
{
    TopMenuButton *board = m_buttons.first();
    board->set(&TopMenuButton::isVisible, show);
    board->set(&TopMenuButton::hasWidth, show);
}

void TopMainMenu::offerBoard(bool offer)
{
    if (topMenu)
        topMenu->visibleBoardMenu(offer);
}

void TopMainMenu::clearSelected()
{
    m_selected = false;
    for (TopMenuButton *button : m_buttons)
        button->set(&TopMenuButton::selected, false);
}

void TopMainMenu::select(const QString &key)
{
    clearSelected();
    if (TopMenuButton *button = getMenuControl(key))
        button->set(&TopMenuButton::selected, true);
    m_lastKey = key;
}

void TopMainMenu::setEnableMenu(const QString &key, bool enabled)
{
    if (TopMenuButton *button = getMenuControl(key))
        button->set(&TopMenuButton::enabled, enabled);
}

void TopMainMenu::setToolsEnabled(bool enabled)
{
    for (TopMenuButton *button : m_buttons) {
        if (button->key() != MENU_CLOSE)
            button->set(&TopMenuButton::enabled, enabled);
    }
}

void TopMainMenu::setToggleMenu(const QString &key)
{
    if (TopMenuButton *button = getMenuControl(key))
        button->set(&TopMenuButton::selected, !button->selected);
}

void TopMainMenu::press(const TopMenuButton *button)
{
    if (button->key() == m_lastKey)
        m_selected = !button->selected;
}

void TopMainMenu::click(TopMenuButton *button)
{
    const QString key = button->key();
    if (key != m_lastKey) {
        if (TopMenuButton *last = getMenuControl(m_lastKey))
            last->set(&TopMenuButton::selected, false);
        m_selected = true;
    }
    button->set(&TopMenuButton::selected, m_selected);
    dispatchEvent(MenuClickEvent(key, {}, {}, m_selected));
    m_lastKey = key;
}
