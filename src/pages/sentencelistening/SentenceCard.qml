pragma ComponentBehavior: Bound

import QtQuick
import learningtools.controls
import learningtools.pages.sentencelistening
import learningtools.study

/* The sentence at hand, with its question. All that follows lies on the same card. */
Item {
    id: card

    required property ListeningPage page
    /* the end of the list */
    required property real listEnd

    height: content.height + 40

    Rectangle {
        width: parent.width
        height: card.listEnd - card.y
        radius: 16
        color: Qt.tint(Look.slate, "#11FFFFFF")

        Rectangle {
            width: parent.width
            height: card.height
            radius: parent.radius
            color: Look.slate

            Rectangle { // straight below
                y: parent.height - height
                width: parent.width
                height: parent.radius
                color: parent.color
            }
        }
    }
    TileButton {
        objectName: "ibeSound"
        icon: "speaker"
        x: 12
        y: 20
        width: 44
        height: 44
        onClicked: card.page.play()
    }
    Column {
        id: content

        spacing: 20
        x: 68
        y: 22
        width: parent.width - x - 31

        WrappedWordsView {
            objectName: "words"
            words: card.page.words
            color: "#FFFFFF"
            onWordTapped: word => card.page.searchWord(word)
            box: Rectangle {
                required property rect modelData

                objectName: "blank"
                x: modelData.x
                y: modelData.y
                width: modelData.width
                height: modelData.height
                radius: 10
                color: "#FFE29B"
                border { width: Look.outline; color: Look.gold }
            }
        }
        Label {
            visible: card.page.caption === "EK"
            text: card.page.sentences[card.page.sentence]?.korean ?? ""
            color: "#FFFFFF"
            wrapMode: Text.Wrap
            width: parent.width
        }
        Row {
            visible: card.page.choices.length > 0
            spacing: 12

            Repeater {
                model: card.page.choices

                TileButton {
                    required property string modelData
                    required property int index
                    readonly property bool answers: true

                    objectName: "choice" + index
                    opacity: modelData ? 1 : 0
                    enabled: card.page.isAsking && modelData
                    text: modelData
                    fontSize: 30
                    width: 228
                    height: 64
                    onClicked: card.page.choose(index)
                }
            }
        }
    }
}
