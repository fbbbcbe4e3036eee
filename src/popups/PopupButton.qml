import QtQuick
import learningtools.controls

/* A button of a pop-up: a letter tile with its text, until a picture that brings its own takes its place. */
ImageButtonExLabel {
    id: button

    /* what is to be pressed next */
    property bool isMain: true
    readonly property bool isDown: state === "down"
    readonly property bool hasPicture: shownPicture.status === Image.Ready

    implicitWidth: hasPicture ? shownPicture.implicitWidth : 160
    implicitHeight: hasPicture ? shownPicture.implicitHeight : 48
    fontSize: 22
    color: hasPicture ? "transparent" : Look.ink

    Rectangle {
        visible: !button.hasPicture
        z: -2
        y: Look.lip
        width: parent.width
        height: parent.height
        radius: Look.tileRadius
        color: button.isMain ? Look.goLip : Look.line
    }
    Rectangle {
        visible: !button.hasPicture
        z: -1
        y: button.isDown ? Look.lip - 1 : 0
        width: parent.width
        height: parent.height
        radius: Look.tileRadius
        color: button.isDown ? Look.chosen : button.isMain ? Look.go : button.state === "over" ? Look.tint : Look.paper
        border { width: button.isMain ? 0 : Look.outline; color: Look.line }
    }
}
