import QtQuick
import learningtools.controls
import learningtools.panels

/* Where points come from, and how many. */
Item {
    id: row

    property alias name: name.text
    property int points
    property bool isSum: false

    height: 45

    Rectangle {
        visible: row.isSum
        color: "#EDEABB"
        width: parent.width
        height: 43
    }
    Label {
        id: name

        fontSize: row.isSum ? 20 : 16
        x: 10
        width: parent.width - 95
        height: 43
    }
    Label {
        text: row.points
        fontSize: 24
        bold: true
        color: row.isSum ? "#CC0000" : "#F35727"
        horizontalAlignment: Text.AlignRight
        x: parent.width - 85
        width: 60
        height: 43
    }
    Rectangle {
        color: row.isSum ? "#D4D3C3" : PanelLook.rowBottomLine
        width: parent.width
        height: 1
        y: 43
    }
    Rectangle { // of the next row
        visible: !row.isSum
        color: PanelLook.rowTopLine
        width: parent.width
        height: 1
        y: 44
    }
}
