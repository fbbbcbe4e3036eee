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
    sunk: isDown ? Look.lip - 1 : 0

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
        y: button.sunk
        width: parent.width
        height: parent.height
        radius: Look.tileRadius
        color: {
            const isOver = button.state === "over"
            if (button.isMain)
                return Qt.tint(Look.go, button.isDown ? Qt.alpha(Look.goLip, 0.35) : Qt.alpha("white", isOver ? 0.35 : 0))
            return button.isDown ? Look.chosen : isOver ? Look.tint : Look.paper
        }
        border {
            width: button.isMain ? 0 : button.isDown ? 2.5 : Look.outline
            color: button.isDown ? Look.chosenEdge : Look.line
        }
    }
}
