import QtQuick
import learningtools.controls
import learningtools.study

/* What the learner is told once he has answered; without a text it takes no room. */
Rectangle {
    /* "O" or "X" at its end; empty without one */
    property alias mark: mark.mark
    property alias caption: caption.text
    property alias text: label.text
    property alias bold: label.bold

    visible: text
    radius: 12
    color: Look.tint
    width: parent?.width ?? 0
    height: Math.max(56, label.height + 24)

    Label {
        id: caption

        fontSize: 16
        bold: true
        color: Look.frame
        x: 16
        anchors.verticalCenter: parent.verticalCenter
    }
    Label {
        id: label

        fontSize: 20
        wrapMode: Text.Wrap
        x: Look.skin === "ele" ? 70 : 88
        width: parent.width - x - (mark.visible ? 64 : 16)
        anchors.verticalCenter: parent.verticalCenter
    }
    QuizMark {
        id: mark

        objectName: "noteMark"
        visible: mark.mark
        size: 40
        anchors { right: parent.right; rightMargin: 12; verticalCenter: parent.verticalCenter }
    }
}
