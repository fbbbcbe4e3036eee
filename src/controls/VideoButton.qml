import QtQuick
import learningtools.controls

/* A button on the control bar of a film. */
Item {
    id: button

    property alias icon: icon.name

    signal clicked()

    implicitWidth: 44
    implicitHeight: 44

    ImageButtonExLabelLogic { id: logic }
    Icon {
        id: icon

        color: logic.state === "up" ? "#FFFFFF" : Look.go
        size: 28
        anchors.centerIn: parent
    }
    TouchArea {
        logic: logic
        anchors.fill: parent
        onTapped: button.clicked()
    }
}
