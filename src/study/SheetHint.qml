import QtQuick
import learningtools.controls

/* Says at the top of a sheet what is to be done with the sentences below it. */
Rectangle {
    property alias text: hint.text
    property alias icon: icon.name

    radius: Look.tileRadius
    color: Look.tint
    x: 20
    y: 16
    width: 915
    height: 52

    Icon {
        id: icon

        name: "headphones"
        color: Look.frame
        x: 16
        anchors.verticalCenter: parent.verticalCenter
    }
    Label {
        id: hint

        objectName: "lblText"
        fontSize: 17
        bold: true
        x: 68
        width: parent.width - 88
        height: parent.height
    }
}
