import QtQuick
import learningtools.controls

/* What a pop-up stands on, in the middle of its area, with its shadow on a veil over the rest. */
Item {
    id: area

    default property alias content: paper.data
    property alias paper: paper
    property bool isCentred: true

    Rectangle {
        color: Look.slate
        opacity: 0.55
        anchors.fill: parent
    }
    Shadow { paper: paper }
    Rectangle {
        id: paper

        x: area.isCentred ? Math.round((area.width - width) / 2) : 0
        y: area.isCentred ? Math.round((area.height - height) / 2) : 0
        radius: Look.popupRadius
        color: Look.paper
        border { width: Look.outline; color: Look.line }
    }
}
