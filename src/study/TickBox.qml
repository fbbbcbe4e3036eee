import QtQuick
import learningtools.controls

/* A box with its tick. What takes the press is the row around it. */
Rectangle {
    property bool isTicked: false

    width: 28
    height: width
    radius: width / 4
    color: isTicked ? Look.frame : Look.paper
    border { width: 2.5; color: Look.frame }

    HoverHandler { cursorShape: Qt.PointingHandCursor }
    Icon {
        visible: parent.isTicked
        name: "check"
        color: Look.paper
        size: Math.round(parent.width * 0.78)
        anchors.centerIn: parent
    }
}
