import QtQuick

/*
    A rounded ground with two outlines, one inside the other, for what is put on it. The application never reaches it.
*/
Rectangle {
    id: ground

    /* its corners are round, so the smaller of the two holds */
    property real radiusX: 5
    property real radiusY: 5
    property color borderColor: "black"
    property color highlightColor: "white"

    width: 400
    height: 300
    radius: Math.min(radiusX, radiusY)
    color: "black"
    border { width: 1; color: borderColor }

    Rectangle {
        color: "transparent"
        radius: Math.max(0, ground.radius - 1)
        border { width: 1; color: ground.highlightColor }
        anchors { fill: parent; margins: 1 }
    }
}
