import QtQuick
import learningtools.controls

/* The white strip below a page's body, with its buttons at the right. */
Rectangle {
    default property alias buttons: row.data

    width: parent?.width ?? 0
    height: 60
    color: Look.paper
    anchors.bottom: parent?.bottom

    Row {
        id: row

        spacing: 8
        anchors { right: parent.right; rightMargin: 20; verticalCenter: parent.verticalCenter }
    }
}
