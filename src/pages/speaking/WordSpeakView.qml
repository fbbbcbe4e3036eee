pragma ComponentBehavior: Bound

import QtQuick
import learningtools.controls
import learningtools.pages.speaking
import learningtools.popups
import learningtools.study

FocusScope {
    id: view

    required property WordSpeakMobilePage page
    readonly property bool isSpeaking: page.phase === WordSpeakMobilePage.Speaking
    readonly property bool isFinished: page.phase === WordSpeakMobilePage.Finished
    /* for those who try the recognition out */
    property bool showsScores: false

    focus: true
    Keys.onPressed: event => {
        event.accepted = event.key === Qt.Key_F8
        if (event.accepted)
            showsScores = !showsScores
    }

    Item {
        width: 995
        height: 632
        anchors.horizontalCenter: parent.horizontalCenter

        Sheet {
            x: 20
            y: 16
            width: 676
            height: 600

            Repeater {
                model: [99, 579]

                Loudspeaker {
                    required property int modelData

                    isPlaying: view.page.phase === WordSpeakMobilePage.Listening
                    x: modelData
                    y: 16
                }
            }
            Row {
                spacing: 16
                x: 362 - width / 2
                y: 16

                Icon {
                    objectName: "btnRecordStop"
                    property bool answers: true
                    name: "microphone"
                    size: 52
                    color: view.isSpeaking ? Look.recording : "#9DB1B8"
                    anchors.verticalCenter: parent.verticalCenter

                    TapHandler { onTapped: view.page.attempt.submit() }
                    HoverHandler { cursorShape: Qt.PointingHandCursor }
                }
                Label {
                    visible: view.isSpeaking
                    text: Look.text("이제 말해 보세요.", "Now say it.")
                    fontSize: 28
                    bold: true
                    height: 68
                }
            }
            Repeater {
                model: ["headphones", "A", "가"]

                Item {
                    id: prompt

                    required property int index
                    required property string modelData
                    readonly property int level: view.page.levels[index] ?? -1
                    readonly property bool isAsked: view.page.isAsked && index === view.page.levels.length
                    readonly property bool isHighlighted: isAsked && index > 0

                    objectName: "prompt"
                    x: 18
                    y: 100 + 112 * index
                    width: 634
                    height: 100

                    Rectangle {
                        width: 44
                        height: 44
                        radius: 22
                        color: Look.tint
                        anchors.verticalCenter: parent.verticalCenter

                        Icon {
                            visible: prompt.index === 0
                            name: "headphones"
                            size: 28
                            color: Look.frame
                            anchors.centerIn: parent
                        }
                        Label {
                            visible: prompt.index > 0
                            text: prompt.modelData
                            fontSize: 22
                            bold: true
                            color: Look.frame
                            anchors.centerIn: parent
                        }
                    }
                    Rectangle {
                        radius: 14
                        color: prompt.isHighlighted ? "#FFF4D1" : Look.slate
                        border { width: prompt.isHighlighted ? 3 : 0; color: Look.gold }
                        anchors { fill: parent; leftMargin: 54 }

                        WordLabel {
                            visible: prompt.isAsked
                            isEnglish: prompt.index < 2
                            word: prompt.index === 0 ? Look.text("잘 듣고 따라 말하세요.", "Listen carefully and repeat.")
                                : isEnglish ? view.page.englishWord : view.page.koreaWord
                            fontSize: prompt.index === 0 ? 44 : 60
                            color: prompt.isHighlighted ? "#000000" : Look.paper
                            anchors { fill: parent; margins: 4; leftMargin: 18; rightMargin: 18 }
                        }
                        LevelMark {
                            level: prompt.level
                            hasText: true
                            size: 28
                            color: Look.paper
                            anchors.centerIn: parent
                        }
                        Label {
                            visible: view.showsScores
                            text: view.page.scores[prompt.index] ?? ""
                            color: Look.paper
                            anchors { right: parent.right; rightMargin: 20; verticalCenter: parent.verticalCenter }
                        }
                    }
                    EffectKXPoint { id: badge }
                    Connections {
                        target: view.page as QtObject

                        function onEarned(points: int) {
                            if (prompt.index === view.page.levels.length - 1)
                                badge.play(470, 20, points)
                        }
                    }
                }
            }
            Rectangle {
                visible: !view.page.attempt.loading.isRunning
                x: 16
                y: 452
                width: 644
                height: 132
                radius: 14
                color: Look.mist

                VoiceMeter {
                    attempt: view.page.attempt
                    x: 24
                    anchors.verticalCenter: parent.verticalCenter
                }
                FinishTile {
                    objectName: "ibeRecordingEnd"
                    attempt: view.page.attempt
                    isLate: view.page.isLate
                    x: 394
                    y: 34
                    onClicked: attempt.submit()
                }
            }
            LevelNotice {
                level: view.page.result
                isRepeated: view.page.isRepeated
                anchors.horizontalCenterOffset: 24
            }
            Item { // below the words
                clip: true
                y: 426
                width: parent.width
                height: 172

                SpeakLoadingView { loading: view.page.attempt.loading }
            }
        }
        Sheet {
            x: 712
            y: 16
            width: 263
            height: 600

            SheetHead { text: Look.text("내가 말한 단어", "Words I Said") }
            InitialFadeScrollerSkin {
                id: lstResult

                contentHeight: words.height
                horizontalScrollBar.visible: false
                /* the newest word is in sight */
                onContentHeightChanged: contentY = Math.max(0, contentHeight - height)
                anchors { fill: parent; topMargin: 52; bottomMargin: 14; leftMargin: 2; rightMargin: 2 }

                Column {
                    id: words

                    width: parent.width

                    Repeater {
                        model: view.page.spokenWords

                        Item {
                            id: row

                            required property SpokenWord modelData

                            objectName: "spokenWord"
                            width: words.width
                            height: 64

                            TapHandler { enabled: view.isFinished; onTapped: view.page.toggle(row.modelData) }
                            Label {
                                text: row.modelData.englishWord
                                fontSize: 22
                                x: 18
                                y: 6
                                width: parent.width - x - (view.isFinished ? 60 : 18)
                            }
                            LevelMark {
                                level: row.modelData.level
                                size: 22
                                x: 18
                                y: 34
                            }
                            TickBox {
                                visible: view.isFinished
                                isTicked: row.modelData.isTicked
                                anchors { right: parent.right; rightMargin: 18; verticalCenter: parent.verticalCenter }
                            }
                            Rectangle {
                                color: Look.line
                                x: 18
                                width: parent.width - 36
                                height: 1
                                anchors.bottom: parent.bottom
                            }
                        }
                    }
                }
            }
        }
    }
    BottomBar {
        leftButtons: [
            TileButton {
                objectName: "btnSelectWordRetry"
                visible: view.isFinished
                icon: "check"
                text: Look.text("고른 단어만 다시", "Ticked Words Again")
                height: 44
                onClicked: view.page.studyTickedWords()
            },
            TileButton {
                objectName: "btnRetryAll"
                visible: view.isFinished
                icon: "again"
                text: Look.text("모두 다시", "All Again")
                height: 44
                onClicked: view.page.studyAllWords()
            }
        ]

        NextStudyButton {
            objectName: "btnNext"
            visible: view.isFinished
            onClicked: view.page.nextStudy()
        }
    }
}
