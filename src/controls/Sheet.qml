import QtQuick
import learningtools.controls

/* What a page lays its questions and lists on: white, with a thin outline and a soft shadow. */
Item {
    default property alias content: paper.data
    property alias color: paper.color

    Shadow { paper: paper; depth: 7 }
    Rectangle {
        id: paper

        radius: Look.sheetRadius
        color: Look.paper
        border { width: Look.outline; color: Look.line }
        anchors.fill: parent
    }
}
