pragma ComponentBehavior: Bound

import QtQuick
import learningtools.controls

/* The rings that hold a notebook's page at its upper edge, or two pages at the fold between them, where they stand. */
Repeater {
    id: rings

    property real edge: 0
    property bool isFold: false

    model: 23

    Item {
        required property int index

        x: 20 + index * 41
        y: rings.edge

        Repeater {
            model: rings.isFold ? [-11, 11] : [11]

            Rectangle {
                required property int modelData

                color: Look.line
                radius: 6
                y: modelData - 6
                width: 12
                height: 12
            }
        }
        Rectangle {
            color: "#8AA2AB"
            border { width: 1.5; color: Look.paper }
            radius: 4.5
            x: 1.5
            y: -13.5
            width: 9
            height: 27
        }
    }
}
