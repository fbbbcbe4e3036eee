pragma ComponentBehavior: Bound

import QtQuick
import learningtools.controls
import learningtools.listening
import learningtools.pages.midlistening
import learningtools.study
import learningtools.whiteboard

/* A script that is studied sentence by sentence, and what was made of it. */
Item {
    id: view

    required property FocusListeningMiddlePageV1 page
    readonly property bool isReport: page.phase === FocusListeningMiddlePageV1.Report
    readonly property ListeningKXTextControlV1 atHand: page.sentences[page.sentence] ?? null

    function hint(): string {
        if (isReport)
            return Look.text("잘 들었어요! 한 번 더 듣거나 다음으로 가요.", "Well done! Study it again or go on.")
        if (atHand?.canGoOn)
            return Look.text("다음문장을 눌러 학습을 진행하세요.", "Press Next to go on.")
        if (!atHand?.isLineDone || atHand.view !== ListeningKXTextControlV1.Line)
            return Look.text("잘 들어 보세요.", "Listen carefully.")
        return Machine.hasPointer ? Look.text("원하는 보기를 클릭하세요.", "Choose how to hear it again.")
            : Look.text("영문보기 또는 해석보기를 클릭하세요.", "Choose English or Korean to hear it again.")
    }

    Item {
        visible: view.page.phase !== FocusListeningMiddlePageV1.WholeScript
        anchors.fill: parent

        Item {
            width: 995
            height: 632
            anchors.horizontalCenter: parent.horizontalCenter

            Sheet {
                x: 20
                y: 16
                width: 955
                height: 600

                SheetHint { text: view.hint() }
                FollowingList {
                    objectName: "scrSentence"
                    row: view.isReport ? 0 : view.page.sentence
                    above: 180
                    model: view.page.sentences
                    x: 16
                    y: 76
                    width: 932
                    height: 512
                    delegate: SentenceEntry { page: view.page }

                    BoardView { board: view.page.board }
                }
            }
            QuizOverlay { quizView: view.page.quizView }
        }
        BottomBar {
            leftButtons: [
                TileButton {
                    objectName: "btn_reset"
                    visible: !view.isReport
                    icon: "again"
                    width: 44
                    height: 44
                    onClicked: view.page.resetScript()
                },
                TileButton {
                    objectName: "btn_original"
                    visible: !view.isReport
                    icon: "script"
                    text: Look.text("전체 듣기", "Listen to All")
                    width: 162
                    height: 44
                    onClicked: view.page.openWholeScript()
                },
                TileButton {
                    readonly property bool opens: true

                    objectName: "btnQuizView"
                    visible: !view.isReport && view.page.walk.count > 0
                    icon: "question"
                    selected: view.page.quizView.isVisible
                    text: Look.text("문제 보기", "Questions")
                    width: 150
                    height: 44
                    onClicked: view.page.quizView.toggle()
                },
                KeyWordPicker {
                    visible: !view.isReport && view.page.hasKeyWords
                    areBlank: view.page.isSpecialBlank
                    isEnabled: !view.page.isHomework && !view.page.quizView.isVisible
                    onChosen: areBlank => view.page.selectKeyWords(areBlank)
                },
                TileButton {
                    readonly property bool opens: true

                    objectName: "btn_translation"
                    visible: view.isReport && view.page.hasKorean
                    selected: view.page.showsKorean
                    text: Look.text("해석 보기", "Korean")
                    width: 120
                    height: 44
                    onClicked: view.page.toggleKorean()
                }
            ]

            SpinButton {
                objectName: "sbSentence"
                visible: !view.isReport
                isUsing: !view.page.isHomework
                minValue: 1
                maxValue: view.page.sentences.length
                fluctuationUnit: 1
                isRotation: true
                isProgressStatus: true
                text: view.page.sentence + 1
                width: 140
                onDecreaseButtonClick: view.page.previousSentence()
                onIncreaseButtonClick: view.page.skipSentence()
            }
            SpinButtonScript {
                objectName: "sbScript"
                visible: !view.isReport && view.page.walk.count > 0
                walk: view.page.walk
                width: 156
                onDecreaseClick: walk.previous()
                onIncreaseClick: walk.next()
            }
            TileButton {
                objectName: "btn_reStudy"
                visible: view.isReport && view.page.sentences.length > 0
                icon: "again"
                text: Look.text("다시 학습", "Study Again")
                width: 174
                height: 44
                onClicked: view.page.studyAgain()
            }
            NextStudyButton {
                objectName: "btn_nextStudy"
                visible: view.isReport
                onClicked: view.page.nextStudy()
            }
        }
    }
    ScriptView {
        visible: view.page.phase === FocusListeningMiddlePageV1.WholeScript
        control: view.page.script
        anchors.fill: parent
    }
    Finger {
        id: finger

        anchors.fill: parent
    }
    Connections {
        target: view.page as QtObject

        function onEarned(points: int) { finger.play(points) }
    }
}
