#include "study/StudyTreeMenu.h"

void StudyTreeMenu::setMsi(const MenuStepInfo::Node &root)
{
    if (!root)
        return;
    const QList<MenuItem *> former = std::exchange(m_rows, {});
    m_msi = root;
    build(*root, nullptr);
    AllExtend(false);
    Q_EMIT rowsChanged();
    for (MenuItem *row : former)
        row->deleteLater(); // a tap on one of them may have led here
}

void StudyTreeMenu::build(const MenuStepInfo &node, MenuItem *group)
{
    for (const MenuStepInfo::Node &child : node.submenus().values()) {
        const auto menuCode = Convert<StudyMenuCodeEnum>(child->menuCode);
        const auto stepCode = Convert<StudyStepCodeEnum>(child->stepCode);
        if (group && node.submenus().size() == 1) {
            group->studyMenuCode = menuCode;
            group->studyStepCode = stepCode;
            return;
        }
        auto *row = new MenuItem(this);
        row->menuKey = child->menuCode;
        row->displayMenuName = m_codeInfo.getName(child->menuCode);
        row->studyMenuCode = menuCode;
        row->studyStepCode = stepCode;
        row->isSubMenu = group;
        row->isHaveASubMenus = child->submenus().size() > 1;
        row->progress = int(child->progressRate());
        m_rows.append(row);
        if (group)
            group->steps.append(row);
        build(*child, row);
    }
}

void StudyTreeMenu::setEnabled(bool enabled)
{
    m_enabled = enabled;
    Q_EMIT enabledChanged();
}

void StudyTreeMenu::SelectMenu(StudyMenuCodeEnum menu)
{
    for (MenuItem *row : m_rows) {
        if (row->studyMenuCode == menu)
            return tap(row);
    }
}

void StudyTreeMenu::AllExtend(bool isExtended)
{
    for (MenuItem *row : m_rows)
        row->setExtended(isExtended);
}

void StudyTreeMenu::ProgressValue(const QString &menuCode, int percent)
{
    if (MenuItem *row = rowOf(menuCode)) {
        row->progress = percent;
        Q_EMIT row->changed();
    }
}

void StudyTreeMenu::tap(MenuItem *row)
{
    if (!row->studyMenuCode)
        return;
    MenuClickEvent event(value(*row->studyMenuCode), row->studyMenuCode, row->studyStepCode);
    dispatchEvent(event);
    if (event.isDefaultPrevented())
        return;
    if (row->isHaveASubMenus)
        row->setExtended(!row->isExtended());
    else
        select(*row->studyMenuCode);
}

/// The listeners may have had the rows made anew: the chosen one is found by its code.
void StudyTreeMenu::select(StudyMenuCodeEnum menu)
{
    const MenuStepInfo::Node parent = m_msi->findParent(value(menu));
    MenuItem *group = parent ? rowOf(parent->menuCode) : nullptr;
    MenuItem *step = nullptr;
    for (MenuItem *row : m_rows) {
        if (row->studyMenuCode == menu)
            step = row;
        row->selected = row == group || row->studyMenuCode == menu;
        Q_EMIT row->changed();
    }
    if (group)
        group->setExtended(true);
    if (step)
        Q_EMIT step->chosen();
}

MenuItem *StudyTreeMenu::rowOf(const QString &menuCode) const
{
    for (MenuItem *row : m_rows) {
        if (row->menuKey == menuCode)
            return row;
    }
    return nullptr;
}
