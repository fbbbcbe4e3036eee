pragma ComponentBehavior: Bound

import QtQuick
import learningtools.controls
import learningtools.panels

/* The fields that every form has: one of some choices, a text, and the ways out. */
SidePanelView {
    id: view

    required property FormPanel panel
    property alias choiceCaption: choiceCaption.text
    property alias textCaption: textCaption.text
    property alias sendText: send.text
    property alias textFocus: text.focus
    readonly property Item textField: text
    /* other fields, between the choices and the text */
    default property alias fields: fields.data

    color: PanelLook.title

    Column {
        id: rows

        width: parent.width

        Rectangle {
            color: PanelLook.row
            width: parent.width
            height: 64

            Label {
                id: choiceCaption

                fontSize: 16
                color: PanelLook.rowText
                x: 16
                width: 52
                height: parent.height
            }
            DropDownListSimpleSkin {
                objectName: "choices"
                model: view.panel.choices
                currentIndex: view.panel.choice
                font { pixelSize: 18; bold: true }
                indicator: Icon {
                    name: "down"
                    size: 20
                    anchors { right: parent?.right; rightMargin: 14; verticalCenter: parent?.verticalCenter }
                }
                x: 72
                y: 10
                width: parent.width - 88
                height: 44
                onActivated: index => view.panel.choice = index
            }
        }
        Column {
            id: fields

            width: parent.width
        }
        Label {
            id: textCaption

            fontSize: 17
            bold: true
            color: PanelLook.titleText
            leftPadding: 16
            width: parent.width
            height: 40
        }
    }
    TextAreaTransparentBgSkin {
        id: text

        objectName: "taContents"
        text: view.panel.text
        font.pixelSize: 18
        paddingLeft: 12
        paddingTop: 10
        paddingRight: 12
        paddingBottom: 10
        contentBackgroundColor: Look.paper
        borderVisible: true
        borderColor: textDisplay.activeFocus ? Look.go : Look.line
        textDisplay.onTextChanged: view.panel.text = textDisplay.text
        anchors {
            fill: parent
            leftMargin: 16
            topMargin: rows.height
            rightMargin: 16
            bottomMargin: 80
        }
    }
    TileButton {
        objectName: "ibeCancle"
        text: Look.text("취소", "Cancel")
        width: 110
        height: 48
        anchors { left: parent.left; leftMargin: 16; bottom: parent.bottom; bottomMargin: 16 }
        onClicked: view.panel.cancel()
    }
    TileButton {
        id: send

        objectName: "ibeSend"
        kind: "go"
        icon: "send"
        width: parent.width - 150
        height: 48
        enabled: !view.panel.isSending
        anchors { right: parent.right; rightMargin: 16; bottom: parent.bottom; bottomMargin: 16 }
        onClicked: view.panel.send()
    }
}
