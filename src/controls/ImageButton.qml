import QtQuick
import learningtools.controls

/* A round tile of the players. It draws its icon itself, so it waits for no picture. */
Item {
    id: button

    /* as Icon.name */
    required property string icon
    readonly property bool isDown: state === "down"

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

        Icon {
            name: button.icon
            color: button.enabled ? Look.ink : Look.offText
            anchors.centerIn: parent
        }
    }
    TouchArea {
        logic: logic
        anchors.fill: parent
        onTapped: button.clicked()
    }
}
