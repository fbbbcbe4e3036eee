#include "study/VolumeCallout.h"

#include "controls/Look.h"
#include "popups/PressLayer.h"

VolumeCallout::VolumeCallout(QObject *parent)
    : LayerWindow(parent)
{
    verticalGap = 8;
    radius = Look::tileRadius();
    backgroundColor = Look::paper();
    closesBeside = true;
    connect(this, &Popup::pressedOutside, this, [this] { close(); });
}

void VolumeCallout::openAt(QQuickItem *button)
{
    QQuickItem *stage = button;
    while (stage->parentItem() && !qobject_cast<PressLayer *>(stage))
        stage = stage->parentItem();
    openBeside(button->mapRectToItem(stage, button->boundingRect()));
}
