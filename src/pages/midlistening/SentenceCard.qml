import QtQuick
import learningtools.controls
import learningtools.listening
import learningtools.pages.midlistening

/* The sentence at hand: the line that runs while it is heard, its text, or its wave, and below that what can be done. */
Item {
    id: card

    required property ListeningKXTextControlV1 sentence
    required property FocusListeningMiddlePageV1 page
    readonly property bool isLine: sentence.view === ListeningKXTextControlV1.Line
    readonly property bool isSegment: sentence.view === ListeningKXTextControlV1.Segment

    height: 166 + Math.max(0, text.height - 70)

    Item {
        anchors { fill: parent; margins: 4; rightMargin: 15 }

        Shadow { paper: paper; depth: 7 }
        Rectangle {
            id: paper

            radius: Look.tileRadius
            border { width: Look.outline; color: Look.line }
            anchors.fill: parent

            Rectangle {
                color: Look.go
                radius: 2.5
                width: 5
                anchors { top: parent.top; bottom: parent.bottom; margins: 14 }
            }
        }
    }
    Item {
        objectName: "playingPointLine"
        visible: card.isLine
        x: 24
        y: 18
        width: 800
        height: 70

        Rectangle {
            radius: 4
            color: Look.line
            width: parent.width
            height: 8
            anchors.verticalCenter: parent.verticalCenter

            Rectangle {
                radius: 4
                color: Look.frame
                width: parent.width * card.sentence.progress
                height: parent.height
            }
        }
        Rectangle {
            radius: 10
            color: Look.frame
            x: (parent.width - width) * card.sentence.progress
            width: 20
            height: 20
            anchors.verticalCenter: parent.verticalCenter
        }
    }
    Label {
        id: text

        objectName: "TxtEN"
        visible: !card.isLine && !card.isSegment
        text: card.sentence.view === ListeningKXTextControlV1.Korean ? card.sentence.korean : card.sentence.english
        fontSize: 24
        wrapMode: Text.WordWrap
        x: 24
        y: 18
        width: 800
        height: Math.max(70, implicitHeight)
    }
    SegmentRepeaterView {
        visible: card.isSegment
        repeater: card.page.repeater
        x: 24
        y: 18
    }
    TileButton {
        objectName: "btn_bookmark"
        icon: "star"
        selected: card.sentence.isBookmark
        x: 854
        y: 18
        width: 44
        height: 44
        onClicked: card.sentence.toggleBookmark()
    }
    Row {
        spacing: 8
        anchors { left: parent.left; leftMargin: 24; bottom: parent.bottom; bottomMargin: 16 }

        TileButton {
            objectName: "btn_SoundPlay"
            icon: "speaker"
            width: 44
            height: 44
            onClicked: card.sentence.replay()
        }
        TileButton {
            objectName: "btn_SoundPlaying"
            icon: card.sentence.isPaused || !card.sentence.canPause ? "play" : "pause"
            enabled: card.sentence.canPause
            width: 44
            height: 44
            onClicked: card.sentence.pause()
        }
    }
    Row {
        spacing: 8
        anchors { right: parent.right; rightMargin: 34; bottom: parent.bottom; bottomMargin: 16 }

        TileButton {
            objectName: "btn_rePeat"
            visible: card.page.repeater.isReady && !card.isSegment
            enabled: card.sentence.canChoose
            icon: "repeat"
            text: Look.text("구간 반복", "Repeat a Part")
            width: 170
            height: 44
            onClicked: card.sentence.repeatSegment()
        }
        TileButton {
            objectName: "btn_rePeatCancel"
            visible: card.isSegment
            icon: "again"
            text: Look.text("구간 해제", "Whole Sentence")
            width: 190
            height: 44
            onClicked: card.sentence.replay()
        }
        TileButton {
            objectName: "btn_txtView"
            enabled: card.sentence.canChoose
            selected: card.sentence.view === ListeningKXTextControlV1.English
            text: Look.text("영문 보기", "English")
            width: 110
            height: 44
            onClicked: card.sentence.showEnglish()
        }
        TileButton {
            objectName: "btn_txtKrView"
            visible: card.page.hasKorean
            enabled: card.sentence.canChoose
            selected: card.sentence.view === ListeningKXTextControlV1.Korean
            text: Look.text("해석 보기", "Korean")
            width: 110
            height: 44
            onClicked: card.sentence.showKorean()
        }
        TileButton {
            readonly property bool answers: true

            objectName: "btn_nextSentence"
            enabled: card.sentence.canGoOn
            kind: "go"
            icon: "next"
            iconAtEnd: true
            text: Look.text("다음 문장", "Next")
            width: 130
            height: 44
            onClicked: card.page.nextSentence()
        }
    }
}
