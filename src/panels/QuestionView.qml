import QtQuick
import learningtools.controls
import learningtools.panels

FormPanelView {
    id: view

    readonly property Question form: panel as Question

    /* What the question is about. */
    component Subject: Item {
        property alias caption: caption.text
        property alias text: value.text

        width: parent?.width ?? 0
        height: 28

        Label {
            id: caption

            fontSize: 16
            color: PanelLook.rowText
            x: 16
            width: 52
            height: parent.height
        }
        Label {
            id: value

            fontSize: 17
            bold: true
            color: PanelLook.rowText
            x: 74
            width: parent.width - 90
            height: parent.height
        }
    }

    width: 386
    height: 496
    title: Look.text("선생님께 질문하기", "Ask My Teacher")
    icon: "question"
    choiceCaption: Look.text("받는 분", "To")
    textCaption: Look.text("궁금한 점", "My question")
    sendText: Look.text("보내기", "Send")

    Rectangle {
        color: PanelLook.row
        width: parent.width
        height: 64

        Rectangle { color: PanelLook.rowTopLine; width: parent.width; height: 1 }
        Subject { caption: Look.text("책", "Book"); text: view.form.bookName; y: 3 }
        Subject { caption: Look.text("단원", "Unit"); text: view.form.unitName; y: 31 }
    }
    Label {
        text: Look.text("제목", "Title")
        fontSize: 17
        bold: true
        color: PanelLook.titleText
        leftPadding: 16
        height: 36
    }
    LineField {
        objectName: "txtTitle"
        focus: true
        nextField: view.textField
        text: view.panel.title
        x: 16
        width: parent.width - 32
        onTextEdited: text => view.panel.title = text
    }
}
