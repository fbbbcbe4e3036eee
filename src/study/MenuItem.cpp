#include "study/MenuItem.h"

#include "controls/Look.h"
#include "globals/AppSkinInfo.h"

void MenuItem::setExtended(bool isExtended)
{
    m_isExtended = isExtended;
    for (MenuItem *step : steps) {
        step->isShown = isExtended;
        Q_EMIT step->changed();
    }
    Q_EMIT changed();
}

QColor MenuItem::colour(const QString &name) const
{
    const QString kind = isSubMenu ? "physic" : "logic";
    const QString own = AppSkinInfo::instance().colour("left_area/menu_item/" + kind, name);
    if (!own.isEmpty())
        return own;
    if (name == "color")
        return Look::ink();
    if (name == "menu_progressbar_color")
        return Look::frame();
    const bool isLine = !name.startsWith("bg");
    if (name.contains("selected"))
        return isLine ? Look::chosenEdge() : Look::chosen();
    if (isLine)
        return Look::line();
    return isSubMenu ? Look::mist() : Look::paper();
}
