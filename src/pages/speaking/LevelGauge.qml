pragma ComponentBehavior: Bound

import QtQuick
import learningtools.controls

/* Rises to the level that was reached. */
Item {
    id: gauge

    property int level: -1
    /* where the gauge stands, in levels */
    property real risen: -1

    width: 640
    height: 66
    onLevelChanged: {
        rising.stop()
        risen = Math.min(level, 0)
        rising.to = level
        rising.duration = 400 * Math.max(0, level)
        if (level > 0)
            rising.start()
    }

    NumberAnimation { id: rising; target: gauge; property: "risen" }
    Rectangle {
        color: "#DCEBEC"
        y: 10
        width: parent.width
        height: 10

        Rectangle {
            color: Look.gold
            width: parent.width * Math.max(0, gauge.risen) / 4
            height: parent.height
        }
    }
    Repeater {
        model: 5

        Item {
            id: lamp

            required property int index
            readonly property bool isLit: gauge.risen >= index

            x: index * gauge.width / 4

            Rectangle {
                color: lamp.isLit ? Look.gold : Look.paper
                border { width: 2.5; color: lamp.isLit ? "#D8920C" : Look.line }
                radius: 15
                width: 30
                height: 30
                x: -15

                Icon {
                    visible: lamp.isLit
                    name: "check"
                    size: 20
                    anchors.centerIn: parent
                }
            }
            LevelMark {
                level: lamp.index
                size: 22
                x: -width / 2
                y: 40
            }
        }
    }
}
