import QtQuick
import learningtools.controls

/* A coloured strip that fits into the upper corners of a paper. */
Item {
    id: head

    required property color color

    width: parent?.width ?? 0

    Rectangle {
        color: head.color
        radius: Look.popupRadius
        width: parent.width
        height: 2 * radius
    }
    Rectangle {
        color: head.color
        y: Look.popupRadius
        width: parent.width
        height: parent.height - y
    }
}
