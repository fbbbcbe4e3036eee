pragma ComponentBehavior: Bound

import QtQuick
import learningtools.controls
import learningtools.panels

/* The fields that every form has: one of some choices, a text, and the ways out. */
SidePanelView {
    id: view

    required property FormPanel panel
    property alias question: question.text
    property alias sendText: send.text
    /* other fields, between the choices and the text */
    default property alias fields: fields.data

    Flow {
        padding: 12
        spacing: 8
        width: view.width

        Repeater {
            model: view.panel.choices

            TileButton {
                required property string modelData
                required property int index

                objectName: "choice"
                text: modelData
                fontSize: 16
                height: 44
                selected: index === view.panel.choice
                onClicked: view.panel.choice = index
            }
        }
    }
    Column {
        id: fields

        x: 12
        spacing: 8
        width: view.width - 24
    }
    Label {
        id: question

        fontSize: 16
        bold: true
        x: 12
        height: 32
    }
    TextAreaTransparentBgSkin {
        objectName: "taContents"
        x: 12
        width: view.width - 24
        height: 120
        contentBackgroundColor: Look.paper
        borderVisible: true
        lineBreak: TextEdit.Wrap
        text: view.panel.text
        textDisplay.onTextChanged: view.panel.text = textDisplay.text
    }
    Row {
        padding: 12
        spacing: 8

        TileButton {
            objectName: "ibeCancle"
            text: "취소"
            width: 110
            height: 48
            onClicked: view.panel.cancel()
        }
        TileButton {
            id: send

            objectName: "ibeSend"
            kind: "go"
            width: view.width - 142
            height: 48
            enabled: !view.panel.isSending
            onClicked: view.panel.send()
        }
    }
}
