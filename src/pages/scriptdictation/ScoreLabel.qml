import QtQuick
import learningtools.controls

/* How much of a script is right, and how often it was heard. */
Rectangle {
    property alias title: title.text
    property alias text: score.text
    property alias textColor: score.color

    width: row.width + 32
    height: 36
    radius: 18
    color: Look.paper

    Row {
        id: row

        spacing: 8
        anchors.centerIn: parent

        Label { id: title; fontSize: 14; color: score.color; height: score.height }
        Label { id: score; fontSize: 18; bold: true }
    }
}
