import QtQuick
import learningtools.controls
import learningtools.study

/*
    A sentence in a list: what is to be pressed before it, its words one by one, and a second line, such as its Korean
    text. The one at hand stands out.
*/
Item {
    id: row

    property alias leading: leading.data
    property alias words: english.words
    property alias showsWords: english.visible
    property alias color: english.color
    property alias box: english.box
    property alias secondLine: second.text
    property alias secondColor: second.color
    property int secondSize: words.font.pixelSize
    property bool isCurrent: false
    /* at the right, where a page may have buttons */
    property int margin: 20
    /* above the words */
    property int topMargin: 13

    signal wordTapped(word: string)

    width: parent?.width ?? 0
    implicitHeight: topMargin + texts.height + 17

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
    Row {
        id: leading

        spacing: 6
        x: 8
        y: texts.y + (row.words.lineHeight - height) / 2
    }
    Column {
        id: texts

        x: leading.x + leading.width + 8
        y: row.topMargin
        width: row.width - x - row.margin

        WrappedWordsView {
            id: english

            onWordTapped: word => row.wordTapped(word)
        }
        Label {
            id: second

            visible: text
            fontSize: row.secondSize
            wrapMode: Text.WordWrap
            width: parent.width
        }
    }
}
