import QtQuick
import learningtools.controls
import learningtools.popups

PopupPaper {
    id: view

    required property InfomationPopup popup

    paper { width: Math.max(348, text.width + 80); height: buttons.y + buttons.height + 24 }

    PopupHead {
        id: head

        visible: title.text
        color: Look.slate
        height: 44

        Label {
            id: title

            text: view.popup.infoTitle
            fontSize: 18
            bold: true
            color: "#62B3B6"
            horizontalAlignment: Text.AlignHCenter
            anchors { fill: parent; leftMargin: 24; rightMargin: 24 }
        }
    }
    Label {
        id: text

        objectName: "rtInfoText"
        text: view.popup.infoText
        fontSize: 24
        bold: true
        wrapMode: Text.WordWrap
        horizontalAlignment: Text.AlignHCenter
        y: head.visible ? head.height + 24 : 32
        width: Math.min(800, implicitWidth)
        anchors.horizontalCenter: parent.horizontalCenter
    }
    Row {
        id: buttons

        objectName: "hgButton"
        y: text.y + text.height + 22
        spacing: 16
        anchors.horizontalCenter: parent.horizontalCenter

        PopupButton {
            objectName: "btnOk"
            visible: view.popup.hasOk
            text: view.popup.hasCancel ? "네" : "확인"
            fontSize: 20
            width: 144
            height: 44
            onClicked: view.popup.close(true)
        }
        PopupButton {
            objectName: "btnCancel"
            visible: view.popup.hasCancel
            isMain: !view.popup.hasOk
            text: view.popup.hasOk ? "아니요" : "확인"
            fontSize: 20
            width: 144
            height: 44
            onClicked: view.popup.close(false)
        }
    }
}
