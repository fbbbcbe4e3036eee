import QtQuick
import learningtools.controls

/* What the learner is told once he has answered; without a text it takes no room. */
Rectangle {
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
        x: 70
        width: parent.width - x - 16
        anchors.verticalCenter: parent.verticalCenter
    }
}
