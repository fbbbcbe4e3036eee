import QtQuick
import learningtools.controls

/* The white strip below a page's body, with its buttons at the right, and others at the left. */
Rectangle {
    default property alias buttons: row.data
    property alias leftButtons: leftRow.data

    width: parent?.width ?? 0
    height: 60
    color: Look.paper
    anchors.bottom: parent?.bottom

    Row {
        id: leftRow

        spacing: 8
        anchors { left: parent.left; leftMargin: 20; verticalCenter: parent.verticalCenter }
    }
    Row {
        id: row

        spacing: 8
        anchors { right: parent.right; rightMargin: 20; verticalCenter: parent.verticalCenter }
    }
}
