/*
 * Gives the window its gap, corner radius and paper colour, and closes it when pressed outside.
 */
#include "study/VolumeCallout.h"

#include "controls/Look.h"

VolumeCallout::VolumeCallout(QObject *parent)
    : LayerWindow(parent)
{
    verticalGap = 8;
    radius = Look::tileRadius();
    backgroundColor = Look::paper();
    closesBeside = true;
    connect(this, &Popup::pressedOutside, this, [this] { close(); });
}
