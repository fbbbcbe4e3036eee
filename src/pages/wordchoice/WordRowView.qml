import QtQuick
import learningtools.controls
import learningtools.pages.wordchoice
import learningtools.study

/* A word with its tick box. All of it takes the tap. */
Rectangle {
    id: row

    required property WordRow modelData
    readonly property WordRow word: modelData

    signal tapped()

    objectName: "wordRow"
    width: 440
    height: 44
    color: word.isSelected ? "#A4D3DD" : "#F7F7F7"

    TapHandler { onTapped: row.tapped() }
    Rectangle {
        visible: row.word.isPlaying
        width: 7
        height: parent.height
        color: Look.frame
    }
    TickBox {
        isTicked: row.word.isSelected
        x: 19
        anchors.verticalCenter: parent.verticalCenter
    }
    Label {
        text: row.word.englishWord
        bold: row.word.isSelected
        x: 67
        width: 180
        height: parent.height
    }
    WordLabel {
        visible: row.word.isKnown
        word: row.word.koreaWord
        bold: row.word.isSelected
        horizontalAlignment: Text.AlignLeft
        x: 257
        width: 175
        height: parent.height
    }
}
