pragma ComponentBehavior: Bound

import QtQuick
import learningtools.controls
import learningtools.pages.quiz
import learningtools.study

FocusScope {
    id: view

    required property ReadingQuizPage page
    required property MiddleLevelReadingQuizStep1Page step

    Item {
        width: 995
        height: 632
        anchors.horizontalCenter: parent.horizontalCenter

        StepSheet {
            page: view.page
            title: Look.text("단어", "Words")
            hint: view.step.isTyped ? Look.text("뜻을 보고 영어 단어를 쓰세요.", "Type the English words.")
                : Look.text("뜻에 맞는 영어 단어를 고르세요.", "Pick the English word for each meaning.")

            FollowingList {
                id: list

                objectName: "sc"
                model: view.step.questions
                x: 20
                y: 84
                width: 915
                height: 504
                delegate: WordQuestionView { step: view.step }
            }
        }
    }
    BottomBar { }
    Row {
        height: 60
        anchors { bottom: parent.bottom; horizontalCenter: parent.horizontalCenter }

        BarButton {
            property bool answers: true

            objectName: "btnConfirmAnswer"
            visible: !view.step.isJudging
            kind: "go"
            icon: "check"
            text: Look.text("정답 확인", "Check")
            anchors.verticalCenter: parent.verticalCenter
            onClicked: view.step.checkAnswer()
        }
        BarButton {
            property bool answers: true

            objectName: "btnNext"
            visible: view.step.isJudging
            enabled: view.step.isCorrectEnd && !view.step.isOver
            kind: "go"
            icon: "next"
            iconAtEnd: true
            text: Look.text("다음", "Next")
            anchors.verticalCenter: parent.verticalCenter
            onClicked: view.step.next()
        }
    }
    Connections {
        target: view.step as QtObject

        function onRowWanted(row: int) {
            list.row = row
            list.follow()
        }
    }
}
