import QtQuick
import learningtools.controls
import learningtools.study

/* A question about what is heard, with its loudspeaker. */
Item {
    id: view

    required property QuizControls question

    objectName: "quiz" + question.number
    enabled: question.isEnabled
    opacity: enabled ? 1 : 0.5
    implicitHeight: answer.y + answer.height

    TileButton {
        id: speaker

        objectName: "btnSpeak"
        visible: view.question.hasSpeaker
        enabled: view.question.speakerEnabled
        icon: "speaker"
        selected: view.question.isSounding
        width: 44
        height: 44
        onClicked: view.question.pressSpeaker()
    }
    Label {
        id: title

        text: view.question.title
        fontSize: 24
        bold: true
        wrapMode: Text.Wrap
        x: view.question.mark ? 108 : 60
        width: view.width - x
        topPadding: lineCount === 1 ? (44 - contentHeight) / 2 : 6
    }
    QuizExamples {
        id: examples

        readonly property bool answers: true

        question: view.question
        y: Math.max(44, title.height) + 16
        width: view.width
    }
    Label {
        id: answer

        text: view.question.correctLabel
        fontSize: 24
        color: Look.right
        y: examples.y + examples.height
        width: view.width
        height: text ? 44 : 0
    }
    QuizMark {
        mark: view.question.mark
        size: 44
        x: 54
    }
}
