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

                    required property string modelData
                    readonly property bool isTicked: list.ticked.includes(modelData)

                    objectName: list.hasBoxes ? "knownWord" : "unknownWord"
                    width: column.width
                    height: list.rowHeight
                    color: isTicked ? Look.chosen : Look.paper

                    Rectangle {
                        color: Look.line
                        width: parent.width
                        height: 1
                        anchors.bottom: parent.bottom
                    }
                    TapHandler { enabled: list.hasBoxes; onTapped: list.tapped(row.modelData) }
                    Picture {
                        visible: list.hasBoxes
                        file: "images/common/check_box_" + (row.isTicked ? "on" : "off") + ".png"
                        x: 24
                        width: 34
                        height: 34
                        anchors.verticalCenter: parent.verticalCenter
                    }
                    Label {
                        text: row.modelData
                        fontSize: Math.round(list.rowHeight * 0.47)
                        x: list.hasBoxes ? 70 : 24
                        width: parent.width - x - 24
                        height: parent.height
                    }
                }
            }
        }
    }
}
