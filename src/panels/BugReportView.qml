import QtQuick
import learningtools.panels

FormPanelView {
    width: 326
    height: 420
    title: isElementary ? "잘못된 점 알리기" : "Report a Problem"
    icon: "bug"
    choiceCaption: isElementary ? "종류" : "Type"
    textCaption: isElementary ? "무슨 일이 있었나요?" : "What happened?"
    textFocus: true
    sendText: isElementary ? "알리기" : "Report"
}
