import QtQuick
import learningtools.controls

/* Rounds the corners of what it lies on, in the colour of the paper around it. */
Rectangle {
    readonly property int corner: 14

    color: "transparent"
    radius: corner + border.width
    border { width: corner / 2; color: Look.paper }
    anchors { fill: parent; margins: -border.width }
}
