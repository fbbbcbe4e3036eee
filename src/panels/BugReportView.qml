import QtQuick
import learningtools.panels

FormPanelView {
    width: 326
    title: "잘못된 점 알리기"
    icon: "note"
    question: "무슨 일이 있었나요?"
    sendText: "알리기"
}
