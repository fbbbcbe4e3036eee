import QtQuick
import learningtools.controls

/* A strip that says what stands below it. */
Item {
    id: strip

    property alias text: label.text
    property alias fontSize: label.fontSize
    property alias icon: icon.name
    /* at the top of the window, whose corners are round */
    property int radius: 0

    width: parent?.width ?? 0
    height: 36

    Rectangle {
        color: Look.frame
        radius: strip.radius
        anchors.fill: parent
    }
    Rectangle {
        color: Look.frame
        anchors { fill: parent; topMargin: strip.radius }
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
        size: strip.height > 44 ? 24 : 22
        x: 14
        y: (parent.height - 2 - height) / 2
    }
    Label {
        id: label

        fontSize: strip.height > 44 ? 20 : 17
        bold: true
        color: Look.paper
        anchors { fill: parent; leftMargin: 46; rightMargin: 8; bottomMargin: 2 }
    }
}
