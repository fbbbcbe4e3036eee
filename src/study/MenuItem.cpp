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
    const bool isOfGroup = !isSubMenu || name.startsWith("menu_progressbar");
    const bool isGround = name.startsWith("bg");
    const bool isSelected = name.contains("selected");
    const QColor standard = name == "color" ? Look::ink()
        : name == "menu_progressbar_color"  ? Look::frame()
        : isGround && isSelected            ? Look::chosen()
        : isGround                          ? (isSubMenu ? Look::mist() : Look::paper())
        : isSelected                        ? Look::chosenEdge()
                                            : Look::line();
    return AppSkinInfo::colour(isOfGroup ? "left_area/menu_item/logic" : "left_area/menu_item/physic", name, standard);
}
