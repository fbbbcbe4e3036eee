pragma ComponentBehavior: Bound

import QtQuick
import learningtools.controls
import learningtools.listening
import learningtools.study
import learningtools.whiteboard

/* The quizzes of a script, in the middle of the page that hosts them. */
Rectangle {
    id: overlay

    required property QuizView quizView

    objectName: "quizView"
    visible: quizView.isVisible
    radius: Look.sheetRadius - 4
    color: Look.paper
    width: 950
    height: 592
    anchors.centerIn: parent

    TapHandler { gesturePolicy: TapHandler.WithinBounds } // nothing below is pressed
    HoverHandler { cursorShape: Qt.ArrowCursor }
    Label {
        visible: questions.count === 0
        text: Look.text("이 스크립트에는 문제가 없어요.", "This script has no questions.")
        color: Look.softInk
        anchors.centerIn: parent
    }
    InitialFadeScrollerSkin {
        id: list

        objectName: "scrSentence"
        contentHeight: Math.max(height, quizzes.height)
        horizontalScrollBar.visible: false
        anchors { fill: parent; margins: 10 }

        Column {
            id: quizzes

            spacing: 20
            topPadding: 14
            bottomPadding: 14
            x: 14
            width: list.width - 42

            Repeater {
                id: questions

                model: overlay.quizView.quizzes

                QuizControlsView {
                    required property QuizControls modelData

                    question: modelData
                    width: quizzes.width
                }
            }
        }
        BoardView { board: overlay.quizView.board }
    }
}
