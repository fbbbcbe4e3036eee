pragma ComponentBehavior: Bound

import QtQuick
import learningtools.controls
import learningtools.pages.quiz
import learningtools.study

FocusScope {
    id: view

    required property ReadingQuizPage page
    required property MiddleLevelReadingQuizStep2Page step
    readonly property bool isWord: step.question !== ""

    focus: true
    Keys.onPressed: event => {
        event.accepted = event.key >= Qt.Key_1 && event.key <= Qt.Key_4
        if (event.accepted && !event.isAutoRepeat)
            step.choose(event.key - Qt.Key_1)
    }

    Item {
        width: 995
        height: 632
        anchors.horizontalCenter: parent.horizontalCenter

        StepSheet {
            page: view.page
            title: view.isWord ? Look.text("빈칸 채우기", "Missing Word") : Look.text("문장 고르기", "Sentences")
            hint: view.isWord ? Look.text("빈칸에 들어갈 단어를 고르세요.", "Pick the word for the blank.")
                : Look.text("뜻에 맞는 영어 문장을 고르세요.", "Pick the sentence that means the same.")

            Label {
                objectName: "txtScript"
                text: view.step.script
                fontSize: 24
                bold: true
                wrapMode: Text.WordWrap
                x: 28
                y: 84
                width: 899
                height: view.isWord ? 66 : 104
            }
            Rectangle {
                id: questionArea

                visible: view.isWord
                color: Look.slate
                radius: Look.sheetRadius
                x: 28
                y: 150
                width: 899
                height: 195

                Label {
                    objectName: "txtQuestion"
                    text: view.step.question
                    fontSize: 28
                    bold: true
                    color: Look.paper
                    wrapMode: Text.WordWrap
                    lineHeight: 1.4
                    anchors { fill: parent; margins: 24; leftMargin: 32; rightMargin: 32 }
                }
            }
            Grid {
                visible: view.isWord
                columns: 2
                spacing: 20
                x: 28
                y: 385

                Repeater {
                    model: view.isWord ? view.step.examples : []

                    NumberedTile {
                        id: word

                        required property int index
                        required property string modelData

                        objectName: "example" + (index + 1)
                        number: index + 1
                        answer: modelData
                        selected: view.step.chosen === index
                        width: 439
                        onClicked: view.step.choose(index)

                        QuizMark {
                            visible: view.step.solution === word.index
                            mark: "O"
                            size: 40
                            anchors { right: parent.right; rightMargin: 12; verticalCenter: parent.verticalCenter }
                        }
                    }
                }
            }
            Column {
                visible: !view.isWord
                spacing: 16
                x: 28
                y: 204

                Repeater {
                    model: view.isWord ? [] : view.step.examples

                    NumberedSentence {
                        required property int index
                        required property string modelData

                        objectName: "example" + (index + 1)
                        number: index + 1
                        text: modelData
                        selected: view.step.chosen === index
                        isSolution: view.step.solution === index
                        width: 899
                        height: 76
                        onChosen: view.step.choose(index)
                    }
                }
            }
            Picture {
                objectName: "imgResult"
                visible: view.step.mark
                file: "images/common/effect_" + (view.step.mark === "O" ? "right" : "wrong") + ".png"
                x: 855
                y: view.isWord ? 130 : 92
                width: 64
                height: 64
            }
        }
    }
    BottomBar { }
}
