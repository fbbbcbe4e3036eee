import QtQuick
import learningtools.controls

/* A coloured strip that fits into the upper corners of a paper, inside its outline. */
Item {
    id: head

    required property color color

    x: 1
    y: 1
    width: (parent?.width ?? 2) - 2
    clip: true

    Rectangle {
        color: head.color
        radius: Look.popupRadius - 1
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
