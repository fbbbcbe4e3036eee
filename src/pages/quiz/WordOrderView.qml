pragma ComponentBehavior: Bound

import QtQuick
import learningtools.controls
import learningtools.pages.quiz
import learningtools.study

FocusScope {
    id: view

    required property ReadingQuizPage page
    required property MiddleLevelReadingQuizStep4Page step
    readonly property bool isChecked: step.mark !== ""
    /* of two rows the first has the odd one */
    readonly property int firstRow: step.buttons.length < 5 ? step.buttons.length : Math.ceil(step.buttons.length / 2)

    component Filled: Label {
        required property rect modelData

        bold: true
        x: modelData.x
        y: modelData.y
        width: modelData.width
        height: modelData.height

        Rectangle {
            color: parent.color
            y: parent.height
            width: parent.width
            height: 2
        }
    }

    focus: true
    Keys.onPressed: event => {
        event.accepted = event.key >= Qt.Key_1 && event.key <= Qt.Key_9
        if (event.accepted && !event.isAutoRepeat)
            step.pick(event.key - Qt.Key_1)
    }

    Item {
        width: 995
        height: 632
        anchors.horizontalCenter: parent.horizontalCenter

        StepSheet {
            page: view.page
            title: Look.text("단어 순서", "Word Order")
            hint: Look.text("단어를 차례로 눌러 빈칸을 채우세요.", "Tap the words in order to fill the blanks.")

            InitialFadeScrollerSkin {
                contentHeight: content.height
                horizontalScrollBar.visible: false
                verticalScrollBar.stays: true // a word that is missed can't be picked
                x: 28
                y: 84
                width: 918
                height: 508

                Column {
                    id: content

                    width: 899

                    Label {
                        objectName: "txtScript"
                        text: view.step.script
                        fontSize: 24
                        bold: true
                        wrapMode: Text.WordWrap
                        width: parent.width
                        height: 66
                    }
                    Rectangle {
                        color: Look.slate
                        radius: Look.sheetRadius
                        width: parent.width
                        height: Math.max(195, sentence.height + 64)

                        WrappedWordsView {
                            id: sentence

                            objectName: "txtQuestion"
                            words: view.step.sentence
                            color: Look.paper
                            x: 32
                            anchors.verticalCenter: parent.verticalCenter
                            box: Filled {
                                required property int index

                                text: view.step.fills[index] ?? ""
                                fontSize: 28
                                color: view.isChecked && view.step.isWrong(index) ? "#FF0000" : "#FFFCC5"
                            }
                        }
                    }
                    Item {
                        visible: !view.isChecked
                        objectName: "gExampleArea"
                        enabled: !view.step.isFilled
                        width: parent.width
                        height: 164

                        Repeater {
                            model: view.step.buttons

                            NumberedTile {
                                required property int index
                                required property string modelData
                                readonly property bool isBelow: index >= view.firstRow
                                readonly property int count: isBelow ? view.step.buttons.length - view.firstRow : view.firstRow
                                readonly property real gap: ((parent?.width ?? 0) - count * width) / (count + 1)

                                objectName: "word" + (index + 1)
                                visible: modelData
                                number: index + 1
                                answer: modelData
                                width: 200
                                height: 48
                                x: gap + (isBelow ? index - view.firstRow : index) * (width + gap)
                                y: isBelow ? 110 : 40
                                onClicked: view.step.press(index)
                            }
                        }
                    }
                    Item {
                        visible: view.isChecked
                        width: parent.width
                        height: answer.height + 20

                        Rectangle {
                            id: answer

                            color: Look.mist
                            radius: Look.sheetRadius
                            y: 20
                            width: parent.width
                            height: Math.max(170, solution.height + 90)

                            Icon { name: "check"; color: Look.right; x: 30; y: 18 }
                            Label {
                                text: Look.text("정답", "Answer")
                                fontSize: 17
                                bold: true
                                color: Look.right
                                x: 64
                                y: 18
                                height: 24
                            }
                            WrappedWordsView {
                                id: solution

                                objectName: "txtOriginFullText"
                                words: view.step.solution
                                color: Look.ink
                                x: 32
                                y: 62
                                box: Filled {
                                    required property int index

                                    text: view.step.solutionWords[index] ?? ""
                                    fontSize: 24
                                    color: "#FF0000"
                                }
                            }
                        }
                    }
                }
            }
            Picture {
                objectName: "imgResult"
                visible: view.isChecked
                file: "images/common/effect_" + (view.step.mark === "O" ? "right" : "wrong") + ".png"
                x: 855
                y: 128
                width: 64
                height: 64
            }
        }
    }
    BottomBar { }
    Row {
        spacing: 16
        height: 60
        anchors { bottom: parent.bottom; horizontalCenter: parent.horizontalCenter }

        BarButton {
            objectName: "btnRetry"
            enabled: !view.isChecked
            icon: "again"
            text: Look.text("다시 하기", "Try Again")
            anchors.verticalCenter: parent.verticalCenter
            onClicked: view.step.reTryCurrentQuiz()
        }
        BarButton {
            property bool answers: true

            objectName: "btnConfirmAnswer"
            visible: !view.isChecked
            enabled: view.step.isFilled
            kind: "go"
            icon: "check"
            text: Look.text("정답 확인", "Check")
            anchors.verticalCenter: parent.verticalCenter
            onClicked: view.step.compareQuizResult()
        }
        BarButton {
            property bool answers: true

            objectName: "btnNext"
            visible: view.isChecked
            enabled: !view.step.isOver
            kind: "go"
            icon: "next"
            iconAtEnd: true
            text: Look.text("다음", "Next")
            anchors.verticalCenter: parent.verticalCenter
            onClicked: view.step.decisionNextProcess()
        }
    }
}
