pragma ComponentBehavior: Bound

import QtQuick
import learningtools.controls

/* Words on a sheet, which may have boxes to tick. All of a row takes the tap. */
Sheet {
    id: list

    property string title
    /* stands in place of words that there are not */
    property alias emptyText: note.text
    property var words: []
    property bool hasBoxes: false
    property var ticked: []
    /* what became of each word, as Picture.file; empty for one that is still to come */
    property var marks: []
    property int rowHeight: 55

    signal tapped(word: string)

    width: 460
    height: 480

    SheetHead { text: list.title + " (" + list.words.length + ")" }
    Label {
        id: note

        visible: list.words.length === 0
        color: Look.softInk
        horizontalAlignment: Text.AlignHCenter
        anchors { fill: parent; topMargin: 52 }
    }
    InitialFadeScrollerSkin {
        contentHeight: column.height
        horizontalScrollBar.visible: false
        anchors { fill: parent; topMargin: 52; bottomMargin: 14; leftMargin: 2; rightMargin: 2 }

        Column {
            id: column

            width: parent.width

            Repeater {
                model: list.words

                Rectangle {
                    id: row

                    required property int index
                    required property string modelData
                    readonly property string mark: list.marks[index] ?? ""
                    readonly property bool isTicked: list.ticked.includes(modelData)

                    objectName: list.hasBoxes ? "knownWord" : "unknownWord"
                    width: column.width
                    height: list.rowHeight
                    color: isTicked || mark ? Look.chosen : Look.paper

                    Rectangle {
                        color: Look.line
                        width: parent.width
                        height: 1
                        anchors.bottom: parent.bottom
                    }
                    TapHandler { enabled: list.hasBoxes; onTapped: list.tapped(row.modelData) }
                    TickBox {
                        visible: list.hasBoxes
                        isTicked: row.isTicked
                        x: 24
                        width: 34
                        anchors.verticalCenter: parent.verticalCenter
                    }
                    Label {
                        text: row.modelData
                        fontSize: Math.round(list.rowHeight * 0.47)
                        x: list.hasBoxes ? 70 : 24
                        width: parent.width - x - (row.mark ? 54 : 24)
                        height: parent.height
                    }
                    Picture {
                        objectName: "mark"
                        visible: row.mark
                        file: row.mark
                        width: 28
                        height: 28
                        anchors { right: parent.right; rightMargin: 14; verticalCenter: parent.verticalCenter }
                    }
                }
            }
        }
    }
}
