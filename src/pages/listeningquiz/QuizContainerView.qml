pragma ComponentBehavior: Bound

import QtQuick
import learningtools.controls
import learningtools.pages.listeningquiz
import learningtools.study
import learningtools.whiteboard

Item {
    id: view

    required property QuizContainerPage page
    readonly property bool isResult: page.phase === QuizContainerPage.Result
    readonly property bool isOver: page.phase >= QuizContainerPage.Finished

    onIsResultChanged: table.setSource(
        isResult ? "QuizResultView.qml" : "", { result: page.result, isQuestionSolve: page.isQuestionSolve })

    Item {
        visible: !view.isResult
        width: 995
        height: 632
        anchors.horizontalCenter: parent.horizontalCenter

        Sheet {
            x: 20
            y: 16
            width: 955
            height: 600

            FollowingList {
                id: list

                objectName: "quizList"
                row: view.page.place > 0 ? view.page.place : -1 // the first one stands below the direction
                verticalScrollBar.stays: true // an answer that is missed can't be chosen
                above: 30
                spacing: 14
                topPadding: head.height + 18
                x: 16
                y: 12
                width: 930
                height: 576
                model: view.page.questions
                delegate: Column {
                    id: row

                    required property int index
                    required property QuizControls modelData

                    spacing: 14
                    x: 12
                    width: 891

                    Rectangle {
                        visible: row.index > 0
                        width: row.width
                        height: Look.outline
                        color: Look.line
                    }
                    QuizControlsView {
                        question: row.modelData
                        width: row.width
                    }
                }

                Rectangle {
                    id: head

                    radius: Look.tileRadius
                    color: Look.tint
                    x: 4
                    y: 4
                    width: 915
                    height: Math.max(60, direction.height + 16)

                    TileButton {
                        objectName: "btnPassage"
                        visible: view.page.hasPassage
                        enabled: view.page.phase !== QuizContainerPage.Checked
                        icon: "speaker"
                        selected: view.page.isPassageSounding
                        x: 8
                        y: 8
                        width: 44
                        height: 44
                        onClicked: view.page.replayPassage()
                    }
                    Label {
                        id: direction

                        text: view.page.displayScript
                        fontSize: 24
                        wrapMode: Text.Wrap
                        x: view.page.hasPassage ? 68 : 16
                        y: 8
                        width: parent.width - x - 16
                        topPadding: lineCount === 1 ? (44 - contentHeight) / 2 : 6
                    }
                }
                BoardView { board: view.page.board }
            }
            QuizDirectionView {
                objectName: "quizDirection"
                direction: view.page.direction
                anchors { fill: parent; margins: 4 }
            }
        }
    }
    Loader {
        id: table

        y: 20
        anchors.horizontalCenter: parent.horizontalCenter
    }
    BottomBar {
        leftButtons: [
            TileButton {
                readonly property bool opens: true

                objectName: "btnDirection"
                visible: !view.isResult
                icon: view.page.direction.isVisible ? "eye" : "script"
                text: view.page.direction.isVisible ? Look.text("문제 보기", "View Questions")
                    : Look.text("스크립트 보기", "View Script")
                width: 168
                height: 44
                onClicked: view.page.toggleDirection()
            },
            TileButton {
                readonly property bool opens: true

                objectName: "btnAnswers"
                visible: !view.isResult && view.page.isTutor
                icon: "check"
                text: Look.text("정답 보기", "Answers")
                selected: view.page.isAnswerShown
                width: 148
                height: 44
                onClicked: view.page.toggleAnswers()
            }
        ]

        TileButton {
            readonly property bool answers: true

            objectName: "btnCheck"
            visible: view.page.isQuestionSolve && view.page.phase < QuizContainerPage.Checked
            enabled: view.page.phase === QuizContainerPage.Checkable
            kind: "go"
            icon: "check"
            text: Look.text("정답 확인", "Check")
            width: 174
            height: 44
            onClicked: view.page.check()
        }
        TileButton {
            readonly property bool answers: true

            objectName: "btnNextScript"
            visible: view.page.phase === QuizContainerPage.Checked
            kind: "go"
            icon: "next"
            iconAtEnd: true
            text: Look.text("다음", "Next")
            width: 174
            height: 44
            onClicked: view.page.goOnAfterCheck()
        }
        SpinButtonScript {
            id: scriptSpinner

            objectName: "spinScript"
            visible: !view.isOver
            walk: view.page.walk
            maxValue: view.page.scriptCount
            width: 160
            onDecreaseClick: view.page.walk.previous()
            onIncreaseClick: view.page.nextScript()
        }
        SpinButton {
            objectName: "spinQuiz"
            visible: !view.isOver
            isUsing: view.page.walk.isFree
            minValue: 1
            maxValue: view.page.quizCount
            fluctuationUnit: 1
            text: view.page.quizNumber
            width: 156
            onDecreaseButtonClick: view.page.previousQuiz()
            onIncreaseButtonClick: view.page.nextQuiz()
        }
        NextStudyButton {
            objectName: "btnNextStudy"
            visible: view.isResult
            onClicked: view.page.nextStudy()
        }
    }
    Connections {
        target: view.page as QtObject

        function onPhaseChanged() {
            if (view.page.phase === QuizContainerPage.Checked)
                list.follow() // also when the question at hand was out of sight
        }
    }
    Item { // nothing is pressed between the last answer and the result
        visible: view.isOver && !view.isResult
        anchors.fill: parent

        TapHandler { gesturePolicy: TapHandler.WithinBounds }
        HoverHandler { cursorShape: Qt.ArrowCursor }
    }
}
