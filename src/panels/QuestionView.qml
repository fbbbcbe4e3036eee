import QtQuick
import learningtools.controls
import learningtools.panels

FormPanelView {
    id: view

    width: 386
    title: "선생님께 질문하기"
    icon: "note"
    question: "궁금한 점"
    sendText: "보내기"

    Label { text: "제목"; fontSize: 16; bold: true }
    LineField {
        objectName: "txtTitle"
        text: view.panel.title
        width: parent.width
        onTextEdited: text => view.panel.title = text
    }
}
