import QtQuick
import learningtools.controls

/* The title strip of a sheet. */
Item {
    id: head

    property alias text: title.text
    property alias icon: icon.name
    property color color: Look.tint
    property color lineColor: Look.line
    /* of the sheet below */
    property color sheetColor: Look.paper
    property real sheetRadius: Look.sheetRadius

    width: parent?.width ?? 0
    height: 52

    Rectangle {
        color: head.color
        radius: head.sheetRadius - Look.outline
        anchors { fill: parent; margins: Look.outline; bottomMargin: -radius }
    }
    Rectangle { // covers the lower corners
        color: head.sheetColor
        y: parent.height
        width: parent.width - 2 * x
        x: Look.outline
        height: head.sheetRadius
    }
    Rectangle {
        color: head.lineColor
        width: parent.width
        height: Look.outline
        anchors.bottom: parent.bottom
    }
    Icon {
        id: icon

        color: Look.frame
        x: 20
        anchors.verticalCenter: parent.verticalCenter
    }
    Label {
        id: title

        bold: true
        anchors { fill: parent; leftMargin: icon.name ? 54 : 20; rightMargin: 20 }
    }
}
