pragma ComponentBehavior: Bound

import QtQuick
import learningtools.controls

/* What lies behind whoever meets the learner: hills by day, or at the middle level an evening full of sound. */
Rectangle {
    id: scenery

    /* how far the ground has sunk: the higher one has climbed, the lower it lies */
    property real sunk: 0

    component Layer: Image {
        fillMode: Image.PreserveAspectCrop
        sourceSize.height: scenery.height
        width: scenery.width
        height: scenery.height
    }

    color: Look.sky
    clip: true

    Layer { source: "sky_" + Look.skin + ".svg" }
    Layer { source: "ground_" + Look.skin + ".svg"; y: scenery.sunk }
}
