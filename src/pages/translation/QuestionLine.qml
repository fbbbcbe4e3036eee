import QtQuick
import learningtools.controls
import learningtools.pages.translation

/* The English sentence, with its sound. */
Item {
    id: question

    required property SentencePage page
    readonly property bool isLong: metrics.advanceWidth > english.width

    x: 28
    width: 899
    height: 68

    TextMetrics {
        id: metrics

        text: english.text
        font { family: Look.fontFamily; pixelSize: 32; bold: true }
    }
    TileButton {
        id: speaker

        objectName: "speaker"
        visible: question.page.hasSound
        selected: question.page.isPlaying
        icon: "speaker"
        iconSize: 28
        width: 44
        height: 44
        onClicked: question.page.play()
    }
    Label {
        id: english

        objectName: "english"
        text: question.page.sentences[question.page.sentence]?.english ?? ""
        fontSize: question.isLong ? 28 : 32
        bold: true
        wrapMode: Text.WordWrap
        verticalAlignment: Text.AlignTop
        x: speaker.visible ? 60 : 0
        y: question.isLong ? 4 : 2
        width: question.width - x
        height: question.height
    }
}
