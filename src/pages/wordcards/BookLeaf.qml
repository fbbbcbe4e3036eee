pragma ComponentBehavior: Bound

import QtQuick
import learningtools.controls

/* One side of the open book: its half of the cover with the paper on it. */
Item {
    id: leaf

    property bool isLeft: false
    property bool hasCover: true
    default property alias content: paper.data

    width: 477.5
    height: 600

    Rectangle {
        visible: leaf.hasCover
        color: "#C98A4B"
        radius: 20
        anchors.fill: parent

        Rectangle { // no round corners at the spine
            color: parent.color
            x: leaf.isLeft ? parent.width - width : 0
            width: 20
            height: parent.height
        }
    }
    Repeater {
        model: leaf.hasCover ? ["#E4DCC6", "#F2ECDB"] : []

        Rectangle {
            required property int index
            required property color modelData

            color: modelData
            radius: 14
            x: leaf.isLeft ? 6 + index : 0
            y: 4
            width: 471.5 - index
            height: 582 + 4 * index
        }
    }
    Rectangle {
        id: paper

        color: Look.bookPage
        radius: 14
        x: leaf.isLeft ? 8 : 0
        y: 4
        width: 469.5
        height: 590

        Rectangle {
            color: parent.color
            x: leaf.isLeft ? parent.width - width : 0
            width: 14
            height: parent.height
        }
        Repeater { // the fold
            model: [9, 6, 3]

            Rectangle {
                required property int modelData

                color: "#8A7A55"
                opacity: 0.05
                x: leaf.isLeft ? parent.width - width : 0
                width: modelData
                height: parent.height
            }
        }
    }
}
