import QtQuick
import learningtools.controls

/* How far a typed text has come, with the mark that it must reach. */
Item {
    id: gauge

    property alias title: label.text
    property alias color: fill.color
    /* in pixels */
    property int value: 0
    /* in percent */
    property int demand: 0

    width: 294
    height: 66

    Label { id: label; fontSize: 17; bold: true; height: 24 }
    Rectangle {
        radius: 10
        color: Look.slate
        y: 42
        width: parent.width
        height: 20

        Rectangle {
            id: fill

            visible: gauge.value > 0
            radius: parent.radius
            width: Math.max(gauge.value, height)
            height: parent.height

            Rectangle {
                color: "#73FFFFFF"
                radius: 1.5
                x: 10
                y: 4
                width: Math.max(0, parent.width - 20)
                height: 3
            }
        }
    }
    Item {
        objectName: "mark"
        x: Math.floor(gauge.width * gauge.demand / 100)

        Rectangle { color: Look.ink; radius: 3; x: -3; y: 37; width: 6; height: 29 }
        Rectangle { color: Look.paper; radius: 1; x: -1; y: 42; width: 2; height: 20 }
        Label { text: "▼"; fontSize: 14; x: -width / 2; y: 27; height: 14 }
    }
}
