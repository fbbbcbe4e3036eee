import QtQuick
import learningtools.controls

/* Rounds the corners of what it lies on, in the colour of the paper around it. Of an image it is what is painted. */
Rectangle {
    property int corner: 14
    readonly property Image image: parent as Image

    color: "transparent"
    radius: corner + border.width
    border { width: corner / 2; color: Look.paper }
    width: (image?.paintedWidth ?? parent?.width ?? 0) + 2 * border.width
    height: (image?.paintedHeight ?? parent?.height ?? 0) + 2 * border.width
    anchors.centerIn: parent
}
