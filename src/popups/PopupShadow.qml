pragma ComponentBehavior: Bound

import QtQuick
import learningtools.controls

/* Lies below a paper of the same parent. */
Repeater {
    id: shadow

    required property Rectangle paper

    model: 5

    Rectangle {
        required property int index
        readonly property real spread: 1.7 * (index + 1)

        x: shadow.paper.x - spread
        y: shadow.paper.y - spread + 6
        width: shadow.paper.width + 2 * spread
        height: shadow.paper.height + 2 * spread
        radius: shadow.paper.radius + spread
        color: Look.ink
        opacity: 0.04
    }
}
