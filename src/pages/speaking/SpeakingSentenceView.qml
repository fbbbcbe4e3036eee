pragma ComponentBehavior: Bound

import QtQuick
import learningtools.controls
import learningtools.pages.speaking
import learningtools.study

Item {
    id: view

    required property SpeakingSentenceMobilePage page
    readonly property bool isStudying: page.phase < SpeakingSentenceMobilePage.Finished
    readonly property bool showsResults: page.phase === SpeakingSentenceMobilePage.Results
    /* by the phases of the page */
    readonly property list<string> hints: [
        Look.text("잘 들어 보세요.", "Listen carefully."),
        Look.text("잘 들어 보세요.", "Listen carefully."),
        Look.text("이제 따라 말해 보세요.", "Now say it."),
        Look.text("내 목소리를 들어 보세요.", "Listen to yourself."),
        Look.text("얼마나 잘 말했을까요?", "How well was it?"),
        Look.text("한 번 더 말해 보세요.", "Say it once more."),
        page.hasModel ? Look.text("두 목소리를 비교해 들어 보세요.", "Compare the two voices.")
            : Look.text("내 목소리를 다시 들어 보세요.", "Listen to yourself again."),
        Look.text("다음 문장으로 가요.", "Let’s go on to the next one."),
        Look.text("끝까지 다 말했어요!", "That was all of it!")
    ]

    Sheet {
        visible: !view.showsResults
        color: Look.mist
        width: 955
        height: 600
        x: (parent.width - width) / 2
        y: 16

        Rectangle {
            color: Look.tint
            radius: 12
            x: 20
            y: 16
            width: parent.width - 40
            height: 60

            Icon {
                name: "speaker"
                size: 28
                color: view.page.phase === SpeakingSentenceMobilePage.Listening ? Look.frame : "#9DB1B8"
                x: 16
                anchors.verticalCenter: parent.verticalCenter
            }
            Icon {
                name: "microphone"
                size: 32
                color: view.page.attempt.isRecording ? Look.recording : "#9DB1B8"
                x: 50
                anchors.verticalCenter: parent.verticalCenter
            }
            Label {
                objectName: "hint"
                text: view.hints[view.page.phase] ?? ""
                fontSize: 22
                bold: true
                x: 92
                width: times.x - x - 12
                anchors.verticalCenter: parent.verticalCenter
            }
            Row {
                id: times

                spacing: 10
                anchors { right: parent.right; rightMargin: 12; verticalCenter: parent.verticalCenter }

                Repeater {
                    model: view.page.repeatCount

                    Rectangle {
                        id: time

                        required property int index

                        color: Look.paper
                        radius: height / 2
                        width: 160
                        height: 36

                        Label {
                            text: Look.text((time.index + 1) + "번째", "No. " + (time.index + 1))
                            fontSize: 15
                            bold: true
                            color: Look.softInk
                            x: 20
                            anchors.verticalCenter: parent.verticalCenter
                        }
                        LevelMark {
                            objectName: "entryMark"
                            level: view.page.levels[time.index] ?? -1
                            size: 22
                            anchors { right: parent.right; rightMargin: 10; verticalCenter: parent.verticalCenter }
                        }
                    }
                }
            }
        }
        FollowingList {
            id: list

            row: view.page.sentence
            above: 50
            bottomPadding: 180
            model: view.page.sentences
            interactive: false
            verticalScrollBar.visible: false
            x: 8
            y: 84
            width: parent.width - 16
            height: parent.height - y - 12
            delegate: SentenceRowOrCard { page: view.page; list: list }
        }
        LevelNotice {
            level: view.page.isTold ? view.page.level : -1
            isRepeated: view.page.phase === SpeakingSentenceMobilePage.Repeating
            anchors.verticalCenterOffset: 200 // below the card
        }
    }
    SentenceResults {
        visible: view.showsResults
        page: view.page
        width: 955
        height: 600
        x: (parent.width - width) / 2
        y: 16
    }
    SpeakingHelp {
        visible: help.selected && view.isStudying
        hasModel: view.page.hasModel
        anchors { left: parent.left; leftMargin: 20; bottom: parent.bottom; bottomMargin: 72 }
    }
    BottomBar {
        leftButtons: [
            TileButton {
                id: help

                readonly property bool opens: true

                objectName: "btnHelp"
                visible: view.isStudying
                enabled: !view.page.attempt.loading.isRunning
                icon: "question"
                text: Look.text("도움말", "Help")
                height: 44
                onClicked: selected = !selected
            }
        ]

        SpinButtonScript {
            objectName: "currentScript"
            visible: view.page.isListening && view.isStudying
            walk: view.page.walk
            isUsing: view.page.canMove && maxValue > 1
            isRotation: true
            onDecreaseClick: view.page.openScript(text - 1)
            onIncreaseClick: view.page.openScript(text - 1)
        }
        SpinButton {
            objectName: "currentLabel"
            visible: view.isStudying
            minValue: 1
            maxValue: view.page.sentences.length
            fluctuationUnit: 1
            isRotation: true
            text: view.page.sentence + 1
            decreaseButtonEnable: view.page.canMove && view.page.sentence > 0
            increaseButtonEnable: view.page.canMove
            onDecreaseButtonClick: view.page.previousSentence()
            onIncreaseButtonClick: view.page.nextSentence()
        }
        TileButton {
            objectName: "btnResult"
            visible: view.page.phase === SpeakingSentenceMobilePage.Finished
            kind: "go"
            icon: "next"
            iconAtEnd: true
            text: Look.text("결과 보기", "See Results")
            height: 44
            onClicked: view.page.showResults()
        }
        TileButton {
            objectName: "btnReTry"
            visible: view.showsResults && view.page.canRetry
            icon: "again"
            text: Look.text("다시 말하기", "Speak Again")
            height: 44
            onClicked: view.page.retry()
        }
        NextStudyButton {
            objectName: "btnNext"
            visible: view.showsResults
            onClicked: view.page.nextStudy()
        }
    }
    EffectKXPoint { id: badge }
    Connections {
        target: view.page as QtObject

        function onEarned(points: int) { badge.play(200, 200, points) }
    }
}
