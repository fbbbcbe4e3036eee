pragma ComponentBehavior: Bound

import QtQuick
import learningtools.controls
import learningtools.popups

Item {
    id: view

    required property Loading loading

    width: Math.max(400, message.implicitWidth + 56)
    height: 300

    Item {
        objectName: "iLoading"
        x: view.width / 2
        y: 122

        Repeater {
            model: 10

            Rectangle {
                required property int index
                readonly property real angle: 2 * Math.PI * index / 10

                x: 84 * Math.sin(angle) - width / 2
                y: -84 * Math.cos(angle) - height / 2
                width: 16
                height: 16
                radius: 8
                color: Look.go
                opacity: 0.15 + 0.085 * index
            }
        }
        RotationAnimation on rotation { from: 0; to: 360; duration: 2000; loops: Animation.Infinite }
    }
    WaitingMagpie { y: 74; anchors.horizontalCenter: parent.horizontalCenter }
    Label {
        id: message

        objectName: "labMessage"
        text: view.loading.message
        fontSize: 16
        bold: true
        color: "white"
        y: 243
        anchors.horizontalCenter: parent.horizontalCenter
    }
    ImageButtonExLabel {
        objectName: "hgCloseButton"
        visible: view.loading.hasCloseButton
        imageUp: "images/common/btn_close_off.png"
        imageOver: "images/common/btn_close_over.png"
        imageDown: "images/common/btn_close_on.png"
        anchors { top: parent.top; right: parent.right; margins: 12 }
        onClicked: view.loading.Click()
    }
}
