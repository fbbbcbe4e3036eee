import QtQuick
import learningtools.controls
import learningtools.listening
import learningtools.pages.sentencelistening
import learningtools.study

/* One sentence of the text: heard already, at hand, or still to come. */
Item {
    id: line

    required property ListeningPage page
    /* lies in its place while it is the one at hand */
    required property SentenceCard card
    required property SentenceControl modelData
    required property int index
    readonly property bool isCurrent: index === page.sentence
    readonly property bool isPassed: index < page.sentence
    readonly property color faded: "#C4C4C4"

    objectName: "sentence"
    width: parent?.width ?? 0
    height: (isCurrent ? card.height : texts.height) + 10

    Label {
        visible: !line.isCurrent
        text: "▶"
        color: line.isPassed ? "#F99A2A" : line.faded
        x: 20
        y: 5
        height: line.modelData.words.lineHeight
    }
    Column {
        id: texts

        visible: !line.isCurrent
        x: 68
        y: 5
        width: line.width - x - 31

        WrappedWordsView {
            visible: line.page.caption === "EN" || line.page.caption === "EK"
            words: line.modelData.words
            color: line.isPassed ? "#404040" : line.faded
            onWordTapped: word => line.page.searchWord(word)
        }
        Label {
            visible: line.page.caption !== "EN"
            text: line.page.caption === "BL" ? line.modelData.blanks : line.modelData.korean
            color: line.isPassed ? "#000000" : line.faded
            wrapMode: Text.Wrap
            width: parent.width
        }
    }
    Binding {
        when: line.isCurrent
        target: line.card
        property: "y"
        value: line.y
        restoreMode: Binding.RestoreNone
    }
}
