import QtQuick
import learningtools.controls

/* Says something about the button below it, or above. */
Rectangle {
    property alias text: label.text
    property real pointerX: width / 2
    property bool pointsUp: false
    property alias textColor: label.color

    width: label.implicitWidth + 40
    height: 48
    radius: 24
    color: Look.slate

    Rectangle {
        width: 16
        height: 16
        rotation: 45
        color: parent.color
        x: parent.pointerX - width / 2
        y: parent.pointsUp ? -5 : parent.height - 11
    }
    Label {
        id: label

        color: Look.paper
        fontSize: 18
        bold: true
        anchors.centerIn: parent
    }
}
