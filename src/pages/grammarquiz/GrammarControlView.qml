import QtQuick
import learningtools.controls
import learningtools.pages.grammarquiz
import learningtools.study

/* A question of the grammar quiz with its examples or its answer field, and below them the right answer and why. */
FocusScope {
    id: view

    required property GrammarControl question
    readonly property bool answers: true
    readonly property int textX: 70
    /* how much of it has gone beyond the upper edge; the explanation then tells whether the answer was right */
    property real scrolled: 0
    /* what is seen of the stage above a tablet's keyboard, which is about 5/16 as high as it is wide */
    readonly property real seenHeight: (Window.height - Window.width * 5 / 16)
        / Math.min(Window.width / 1280, Window.height / 752)
    readonly property string noteMark: scrolled > heading.y + title.y ? question.mark : ""

    /* where a press of Enter goes */
    function check() {
        if (!question.isAnswered)
            question.check(inputCorrect.text)
    }

    objectName: "gc"
    focus: true
    implicitHeight: column.height
    Keys.onPressed: event => event.accepted = event.isAutoRepeat
        || question.pressKey(event.key, (event.modifiers & Qt.ControlModifier) !== 0)
    Component.onCompleted: forceActiveFocus()

    Column {
        id: column

        spacing: 16
        width: view.width

        Label {
            objectName: "lblDisplayScript"
            visible: text
            text: view.question.scriptLine
            fontSize: 20
            color: Look.softInk
            wrapMode: Text.Wrap
            x: view.textX
            width: view.width - x
        }
        Item {
            id: heading

            width: view.width
            height: title.height + 16

            QuizMark {
                mark: view.question.mark
                size: 52
                x: 12
                anchors.verticalCenter: title.verticalCenter
            }
            Label {
                id: title

                objectName: "lblQuizTitle"
                text: view.question.title
                fontSize: 32
                bold: true
                wrapMode: Text.Wrap
                x: view.textX
                y: 4
                width: view.width - x
            }
        }
        Rectangle {
            radius: 16
            color: Look.mist
            width: view.width
            height: 32 + answers.height

            Column {
                id: answers

                x: 16
                y: 16
                width: parent.width - 32

                QuizExamples {
                    question: view.question
                    isRowPressed: true
                    gap: 10
                    paper: Look.mist
                    /* what is left beside the sentence, the field and the gaps between, lest typing hides the sentence */
                    mostHeight: view.question.isTyped && !Machine.hasPointer
                        ? Math.max(80, Math.min(176, view.seenHeight - title.height - 134)) : 300
                    width: parent.width
                }
                Row {
                    visible: view.question.isTyped
                    spacing: 8

                    LineField {
                        id: inputCorrect

                        objectName: "inputCorrect"
                        focus: view.question.isTyped && Machine.hasPointer // elsewhere a keyboard would cover the question
                        enabled: !view.question.isAnswered
                        isJudged: true
                        isEnglish: view.question.isEnglish
                        fontSize: 24
                        width: answers.width - 140
                        height: 52
                        onAccepted: view.check()
                    }
                    TileButton {
                        objectName: "btnOk"
                        visible: !view.question.isAnswered
                        kind: "go"
                        text: Look.text("확인", "OK")
                        width: 132
                        height: 52
                        onClicked: view.check()
                    }
                }
            }
        }
        Rectangle {
            visible: solution.visible || description.visible
            color: Look.line
            width: view.width
            height: Look.outline
        }
        GrammarNote {
            id: solution

            caption: Look.text("정답", "Answer")
            text: view.question.correctText
            mark: view.noteMark
            bold: true
        }
        GrammarNote {
            id: description

            caption: Look.text("풀이", "Why")
            text: view.question.description
            mark: solution.visible ? "" : view.noteMark
        }
    }
}
