import QtQuick
import learningtools.controls
import learningtools.pages.focuslistening
import learningtools.study

/* A sentence of the script. The one at hand lies on a card, with the page's buttons at its right. */
SentenceRow {
    id: row

    required property ListenedSentence modelData
    required property int index
    required property ListeningPage page
    property bool isAtHand: index === page.sentence
    property alias buttons: buttons.data

    objectName: "sentence"
    words: modelData.words
    secondLine: modelData.showsKorean ? modelData.korean : ""
    color: index === page.marked ? "#FF0000" : "#4C4C4C"
    secondColor: index === page.marked ? "#FF0000" : "#2E4892"
    margin: 200
    topMargin: 17
    onWordTapped: word => page.searchWord(word)

    Item {
        visible: row.isAtHand
        z: -1
        anchors { fill: parent; margins: 4; rightMargin: 15 }

        Shadow { paper: card; depth: 7 }
        Rectangle {
            id: card

            radius: 16
            border { width: Look.outline; color: Look.line }
            anchors.fill: parent

            Rectangle {
                color: Look.gold
                radius: 2.5
                width: 5
                anchors { top: parent.top; bottom: parent.bottom; margins: 14 }
            }
        }
    }
    Rectangle {
        visible: !row.isAtHand && row.index + 1 !== row.page.sentence
        color: Look.line
        x: 8
        width: parent.width - 31
        height: 1
        anchors.bottom: parent.bottom
    }
    Column {
        id: buttons

        spacing: 8
        anchors { right: parent.right; rightMargin: 31; verticalCenter: parent.verticalCenter }
    }
}
