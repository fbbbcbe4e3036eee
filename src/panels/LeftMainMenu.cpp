#include "panels/LeftMainMenu.h"

LeftMainMenu::LeftMainMenu(QObject *parent)
    : EventDispatcher(parent)
{
    LEFT_MENU = &m_tree;
    m_tree.listen(MenuClickEvent::MENU_CLICK, this, [this](MenuClickEvent &choice) { passOn(choice); });
    m_timer.useClock = true;
    m_timer.clockFormat = "H:NN";
    m_timer.startTic();
}

void LeftMainMenu::passOn(MenuClickEvent &choice)
{
    MenuClickEvent event(choice.menuKey, choice.menuCode, choice.stepCode);
    dispatchEvent(event);
    if (event.isDefaultPrevented())
        choice.preventDefault();
}

void LeftMainMenu::setBookTitle(const QString &title)
{
    m_bookTitle = title;
    Q_EMIT titlesChanged();
}

void LeftMainMenu::setUnitTitle(const QString &title)
{
    m_unitTitle = title;
    Q_EMIT titlesChanged();
}

void LeftMainMenu::toggleUnit()
{
    m_isUnitShown = !m_isUnitShown;
    Q_EMIT unitShownChanged();
}

void LeftMainMenu::updateProgressOf(const LearningEvent &event)
{
    if (!event.menuCode || !m_tree.msi())
        return;
    if (const MenuStepInfo::Node group = m_tree.msi()->findParent(value(*event.menuCode)))
        updateProgress(group->menuCode, int(group->progressRate()));
}

void LeftMainMenu::startTimer()
{
    m_timer.countDown = false;
    m_timer.startTic();
}

QString LeftMainMenu::heading()
{
    return Look::text("학습 메뉴", "Study Menu");
}

QUrl LeftMainMenu::picture()
{
    return QUrl(Const::isMiddle() ? "foot_mid.svg" : "foot_ele.svg");
}
