pragma ComponentBehavior: Bound

import QtQuick
import learningtools.controls
import learningtools.study

/*
    A sentence in a list: what is to be pressed before it, its words one by one, and a second line, such as its Korean
    text. The one at hand stands out.
*/
ListRow {
    id: row

    required property WrappedWords words
    property bool showsWords: true
    property color color: "#4C4C4C"
    /* as WrappedWordsView.box */
    property Component box: null
    property Component leading: null
    property int leadingWidth: 0
    property alias secondLine: second.text
    property alias secondColor: second.color
    property int secondSize: words.font.pixelSize
    property bool isCurrent: false
    /* at the right, where a page may have buttons */
    property int margin: 20
    /* above the words */
    property int topMargin: 13

    readonly property real wordsHeight: showsWords ? words.height : 0

    signal wordTapped(word: string)

    width: parent?.width ?? 0
    /* also without a text there is room for what is pressed */
    implicitHeight: topMargin + Math.max(words.lineHeight, wordsHeight + (second.visible ? second.height : 0)) + 17

    Repeater {
        model: row.isNear ? 1 : 0

        Item {
            anchors.fill: parent

            Rectangle {
                visible: row.isCurrent
                color: "#FFF4D1"
                radius: 14
                x: 2
                y: 2
                width: parent.width - 15
                height: parent.height - 6

                Rectangle {
                    color: Look.gold
                    radius: 2.5
                    y: 11
                    width: 5
                    height: parent.height - 22
                }
            }
            Item {
                x: 8
                y: row.topMargin + (row.words.lineHeight - childrenRect.height) / 2

                Repeater { model: 1; delegate: row.leading }
            }
            WrappedWordsView {
                visible: row.showsWords
                words: row.words
                color: row.color
                box: row.box
                x: second.x
                y: row.topMargin
                onWordTapped: word => row.wordTapped(word)
            }
        }
    }
    Label {
        id: second

        visible: text
        fontSize: row.secondSize
        wrapMode: Text.WordWrap
        x: row.leadingWidth + 16
        y: row.topMargin + row.wordsHeight
        width: row.width - x - row.margin
    }
}
