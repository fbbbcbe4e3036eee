import QtQuick
import learningtools.controls
import learningtools.pages.film
import learningtools.study

/* The sentence at hand, large, with a button that plays it once more. */
Sheet {
    id: box

    required property VodListeningVDPage page

    width: 950
    height: 130
    color: Look.paper

    Rectangle {
        color: Look.go
        radius: 2.5
        y: 14
        width: 5
        height: parent.height - 28
    }
    TileButton {
        objectName: "btnSpeaker"
        icon: "speaker"
        x: 28
        width: 44
        height: 44 + lip
        anchors.verticalCenter: parent.verticalCenter
        onClicked: box.page.playSentence()
    }
    Column {
        x: 83
        anchors.verticalCenter: parent.verticalCenter

        WrappedWordsView {
            objectName: "firstWords"
            words: box.page.firstWords
            color: Look.ink
        }
        WrappedWordsView {
            objectName: "secondWords"
            visible: box.page.secondTexts[box.page.sentence] ?? ""
            words: box.page.secondWords
            color: Look.softInk
        }
    }
}
