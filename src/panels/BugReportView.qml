import QtQuick
import learningtools.controls
import learningtools.panels

FormPanelView {
    width: 326
    height: 420
    title: Look.text("잘못된 점 알리기", "Report a Problem")
    icon: "bug"
    choiceCaption: Look.text("종류", "Type")
    textCaption: Look.text("무슨 일이 있었나요?", "What happened?")
    textFocus: true
    sendText: Look.text("알리기", "Report")
}
