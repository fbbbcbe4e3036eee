import QtQuick
import learningtools.controls

/* Says at the top of a page what is to be done now. */
Rectangle {
    property alias text: hint.text
    property alias icon: icon.name
    property alias textColor: hint.color

    width: 947
    height: 48
    radius: 24
    color: Look.paper

    Icon {
        id: icon

        name: "hint"
        color: Look.frame
        x: 20
        anchors.verticalCenter: parent.verticalCenter
    }
    Label {
        id: hint

        fontSize: 19
        bold: true
        x: 53
        width: parent.width - x - 20
        anchors.verticalCenter: parent.verticalCenter
    }
}
