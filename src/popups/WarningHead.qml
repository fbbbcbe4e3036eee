pragma ComponentBehavior: Bound

import QtQuick
import learningtools.controls

/* The head of a pop-up that warns, with a striped edge. */
PopupHead {
    id: head

    color: Look.gold
    height: 111

    Image { source: "warning.svg"; y: 18; width: 72; height: 72; anchors.horizontalCenter: parent.horizontalCenter }
    Item {
        clip: true
        width: parent.width
        height: 12
        anchors.bottom: parent.bottom

        Repeater {
            model: Math.ceil(head.width / 32) + 1

            Rectangle {
                required property int index

                x: 32 * index - 8
                y: -8
                width: 12
                height: 28
                rotation: 35
                color: Look.ink
            }
        }
    }
}
