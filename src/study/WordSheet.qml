pragma ComponentBehavior: Bound

import QtQuick
import learningtools.controls

/* Words on a sheet, with boxes to tick, or with what became of each. All of a row takes the tap. */
Sheet {
    id: list

    property string title
    /* stands behind the title */
    property string count: words.length
    /* stands in place of words that there are not */
    property alias emptyText: note.text
    property var words: []
    /* of the words, in a second column */
    property var meanings: []
    property bool hasBoxes: false
    property var ticked: []
    /* what became of each word, "O" or "X"; empty for one that is still to come */
    property var marks: []
    property int rowHeight: 55
    property int margin: 24
    property color rowColour: Look.paper
    property color markedColour: Look.chosen
    /* comes into sight whenever it changes */
    property int row: 0

    signal tapped(word: string)

    width: 460
    height: 480

    onRowChanged: {
        scrolling.to = Math.max(0, Math.min(row * rowHeight, words.length * rowHeight - scroller.height))
        scrolling.restart()
    }

    NumberAnimation { id: scrolling; target: scroller; property: "contentY"; duration: 500 }
    SheetHead { text: list.title + " (" + list.count + ")" }
    Label {
        id: note

        visible: list.words.length === 0
        color: Look.softInk
        horizontalAlignment: Text.AlignHCenter
        anchors { fill: parent; topMargin: 52 }
    }
    InitialFadeScrollerSkin {
        id: scroller

        contentHeight: column.height
        horizontalScrollBar.visible: false
        anchors { fill: parent; topMargin: 52; bottomMargin: Look.sheetRadius - 6; leftMargin: 2; rightMargin: 2 }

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
                    color: isTicked || mark ? list.markedColour : list.rowColour

                    Rectangle {
                        color: Look.line
                        width: parent.width
                        height: 1
                        anchors.bottom: parent.bottom
                    }
                    TapHandler { enabled: list.hasBoxes; onTapped: list.tapped(row.modelData) }
                    TickBox {
                        id: box

                        visible: list.hasBoxes
                        isTicked: row.isTicked
                        x: list.margin
                        width: Math.min(34, list.rowHeight - 17)
                        anchors.verticalCenter: parent.verticalCenter
                    }
                    Label {
                        id: english

                        readonly property real room:
                            parent.width - x - (row.mark ? 28 + list.margin : list.margin)

                        text: row.modelData
                        bold: row.mark
                        fontSize: Math.round(list.rowHeight * 0.47)
                        x: list.hasBoxes ? box.x + box.width + 12 : list.margin
                        width: list.meanings.length > 0 ? room / 2 : room
                        height: parent.height
                    }
                    Label {
                        text: list.meanings[row.index] ?? ""
                        wrapMode: Text.WordWrap
                        fontSizeMode: Text.Fit
                        fontSize: english.fontSize
                        x: english.x + english.width + 10
                        width: english.width - 10
                        height: parent.height
                    }
                    Picture {
                        objectName: "mark"
                        visible: row.mark
                        file: row.mark ? "images/common/effect_" + (row.mark === "O" ? "right" : "wrong") + ".png" : ""
                        width: 28
                        height: 28
                        anchors { right: parent.right; rightMargin: list.margin / 2; verticalCenter: parent.verticalCenter }
                    }
                }
            }
        }
    }
}
