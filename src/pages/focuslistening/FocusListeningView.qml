pragma ComponentBehavior: Bound

import QtQuick
import learningtools.controls
import learningtools.listening
import learningtools.pages.focuslistening
import learningtools.study

/* A script that is heard sentence by sentence. */
ListeningPageView {
    id: view

    readonly property FocusListeningPageV1 focusPage: page as FocusListeningPageV1

    hint: focusPage.isFinished ? Look.text("잘 들었어요! 한 번 더 듣거나 다음으로 가요.", "Well done! Listen again or go on.")
        : focusPage.isHeard ? Look.text("잘 들었나요? 다음 문장으로 가요.", "Did you get it? Go on to the next one.")
        : Look.text("빨간 줄을 눈으로 따라가며 들어 보세요.", "Follow the red line with your eyes as you listen.")
    row: ListenedRow {
        id: row

        readonly property bool canPass: isAtHand && view.focusPage.isHeard
        readonly property bool isDone: index < view.focusPage.doneCount
        readonly property bool isSounding: view.page.isSounding && index === view.page.marked

        page: view.page
        topMargin: isAtHand ? 30 : 17
        height: Math.max(implicitHeight, isAtHand ? 124 : 0)
        box: Item {
            required property rect modelData

            x: modelData.x
            y: modelData.y
            width: modelData.width
            height: modelData.height

            Rectangle {
                color: "#000000"
                y: parent.height - 2
                width: parent.width
                height: 1
            }
        }
        leadingWidth: 60
        leading: Item {
            height: 45

            TileButton {
                objectName: "btnSentencePlay"
                icon: "speaker"
                enabled: row.isDone
                isPale: true
                selected: row.isSounding
                x: 7
                width: 45
                height: 45
                onClicked: view.focusPage.replay(row.index)
            }
        }
        buttons: [
            TileButton {
                objectName: "ibeTranslation"
                visible: view.page.hasKorean && !row.modelData.showsKorean && row.isAtHand && (row.canPass || row.isDone)
                text: Look.text("뜻 보기", "Korean")
                fontSize: 17
                width: 84
                height: 44
                onClicked: view.focusPage.translate()
            },
            TileButton {
                readonly property bool answers: true

                objectName: "btnNext"
                visible: row.canPass
                kind: "go"
                text: Look.text("다음", "Next")
                fontSize: 17
                width: 84
                height: 44
                onClicked: view.focusPage.confirm()
            }
        ]
    }
    overlay: QuizOverlay { quizView: view.focusPage.quizView }
    controls: [
        SpeedPicker {
            objectName: "sb_Speed"
            visible: !view.page.isFinished
            isUsing: !view.focusPage.isHomework
            text: view.focusPage.speed
            onPicked: view.focusPage.changeSpeed(text)
        },
        RepeatPicker {
            objectName: "sb_Repeat"
            visible: !view.page.isFinished
            isUsing: !view.focusPage.isHomework
            text: view.focusPage.repeat
            onPicked: view.focusPage.changeRepeat(text)
        },
        TileButton {
            readonly property bool opens: true

            objectName: "btnQuizView"
            visible: !view.page.isFinished
            icon: "question"
            selected: view.focusPage.quizView.isVisible
            text: view.focusPage.quizView.isVisible ? Look.text("지문 보기", "Script") : Look.text("문제 보기", "Questions")
            width: 150
            height: 44
            onClicked: view.focusPage.quizView.toggle()
        },
        KeyWordPicker {
            visible: view.focusPage.hasKeyWords && !view.page.isFinished
            areBlank: view.focusPage.isSpecialBlank
            isEnabled: !view.focusPage.isHomework && !view.focusPage.quizView.isVisible
            onChosen: areBlank => view.focusPage.selectKeyWords(areBlank)
        }
    ]
}
