pragma ComponentBehavior: Bound

import QtQuick
import learningtools.controls

/* The soft shadow of a paper of the same parent. It lies below it. */
Repeater {
    id: shadow

    required property Rectangle paper
    /* 7 for sheets, 12 for pop-ups */
    property real depth: 12

    model: 5

    Rectangle {
        required property int index
        readonly property real spread: shadow.depth / 7 * (index + 1)

        x: shadow.paper.x - spread
        y: shadow.paper.y - spread + shadow.depth / 2
        width: shadow.paper.width + 2 * spread
        height: shadow.paper.height + 2 * spread
        radius: shadow.paper.radius + spread
        color: Look.ink
        opacity: 0.04
    }
}
