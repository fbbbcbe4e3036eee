import QtQuick
import learningtools.controls

/* A strip that says what stands below it. */
Item {
    id: strip

    property alias text: label.text
    property alias icon: icon.name
    /* at the top of the window, whose corners are round */
    property bool isFirst: false

    width: parent?.width ?? 0
    height: 34

    Rectangle {
        color: Look.frame
        radius: strip.isFirst ? 16 : 0
        anchors.fill: parent
    }
    Rectangle {
        color: Look.frame
        anchors { fill: parent; topMargin: parent.height / 2 }
    }
    Rectangle {
        color: Look.deep
        width: parent.width
        height: 2
        anchors.bottom: parent.bottom
    }
    Icon {
        id: icon

        color: Look.paper
        size: 22
        x: 10
        anchors.verticalCenter: parent.verticalCenter
    }
    Label {
        id: label

        fontSize: 17
        bold: true
        color: Look.paper
        anchors { fill: parent; leftMargin: 40; rightMargin: 10 }
    }
}
