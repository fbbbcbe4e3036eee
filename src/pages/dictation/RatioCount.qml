import QtQuick
import learningtools.controls

/* A kind of study, and how much of it comes. */
Rectangle {
    property alias icon: icon.name
    property alias title: title.text
    property alias text: count.text

    width: 179
    height: 110
    radius: 12

    Row {
        spacing: 10
        y: 18
        anchors.horizontalCenter: parent.horizontalCenter

        Icon { id: icon }
        Label {
            id: title

            fontSize: 18
            bold: true
            height: icon.height
        }
    }
    Label {
        id: count

        fontSize: 32
        bold: true
        horizontalAlignment: Text.AlignHCenter
        y: 54
        width: parent.width
        height: 44
    }
}
