import QtQuick
import learningtools.controls

/* A round tile of the players. It draws its icon itself, so it waits for no picture. */
Item {
    id: button

    /* "play", "pause", "stop" or "speaker" */
    required property string icon
    readonly property bool isDown: state === "down"
    readonly property string tone: String(enabled ? Look.ink : Look.offText).replace("#", "%23")
    readonly property var shapes: ({
        play: "<path d='M17 11.5C17 8.8 19.8 7.2 22.1 8.6L38 19.9C40.6 21.8 40.6 26.2 38 28.1L22.1 39.4"
            + "C19.8 40.8 17 39.2 17 36.5Z' fill='" + tone + "'/>",
        pause: "<path d='M12 9h9v30h-9ZM27 9h9v30h-9Z' fill='" + tone + "'/>",
        stop: "<rect x='11' y='11' width='26' height='26' rx='5' fill='" + tone + "'/>",
        speaker: "<path d='M8 19h7l10-9v28l-10-9H8ZM32 18a9 9 0 0 1 0 12M37 12a17 17 0 0 1 0 24' fill='none'"
            + " stroke='" + tone + "' stroke-width='4' stroke-linecap='round' stroke-linejoin='round'/>"
    })

    signal clicked()

    state: logic.state
    implicitWidth: 40
    implicitHeight: 40

    ImageButtonExLabelLogic {
        id: logic

        enabled: button.enabled
    }

    Rectangle { // the lip
        visible: button.enabled
        y: Look.lip
        width: face.width
        height: width
        radius: width / 2
        color: button.isDown ? Look.chosenEdge : Look.line
        anchors.horizontalCenter: parent.horizontalCenter
    }
    Rectangle {
        id: face

        y: button.isDown ? Look.lip - 1 : 0
        width: Math.min(parent.width, parent.height - Look.lip)
        height: width
        radius: width / 2
        border {
            width: button.isDown ? 2.5 : Look.outline
            color: button.isDown ? Look.chosenEdge : button.enabled ? Look.line : Look.offLip
        }
        color: button.isDown ? Look.chosen : !button.enabled ? Look.off : button.state === "over" ? Look.tint : Look.paper
        anchors.horizontalCenter: parent.horizontalCenter

        Image {
            source: "data:image/svg+xml;utf8,<svg xmlns='http://www.w3.org/2000/svg' viewBox='0 0 48 48'>"
                + button.shapes[button.icon] + "</svg>"
            sourceSize { width: 24; height: 24 }
            anchors.centerIn: parent
        }
    }
    TouchArea {
        logic: logic
        anchors.fill: parent
        onTapped: button.clicked()
    }
}
