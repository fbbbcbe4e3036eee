pragma ComponentBehavior: Bound

import QtQuick
import learningtools.controls
import learningtools.listening
import learningtools.study
import learningtools.whiteboard

/* A whole script or text with its picture, and the bar by which it is heard. */
Item {
    id: view

    required property ListeningOriginalControl control
    readonly property ScriptPlayer player: control.player
    readonly property TextListPrintControl print: control.print
    readonly property bool isPrinting: print
    readonly property bool hasPicture: control.picture !== ""
    readonly property bool canPick: !isPrinting && !control.quizView.isVisible

    onPrintChanged: {
        if (print)
            printed.setSource("../study/TextListPrintView.qml", { control: print })
        else
            printed.source = ""
    }

    function optionsOf(captions: var): var {
        const labels = { KOR: "한글", TOTAL: "영한", ENG: "영어", BLANK: "무자막" }
        const options = {}
        for (const caption of captions)
            options[caption] = labels[caption]
        return options
    }

    Item {
        width: 995
        height: 632
        anchors.horizontalCenter: parent.horizontalCenter

        Sheet {
            x: 20
            y: 16
            width: 955
            height: 600

            TileButton {
                readonly property bool opens: true

                objectName: "btn_print"
                z: 1
                visible: view.control.canPrint
                icon: view.isPrinting ? "script" : "printer"
                text: view.isPrinting ? Look.text("스크립트 보기", "View Script") : Look.text("인쇄", "Print")
                x: 935 - width
                y: 20
                width: view.isPrinting ? 168 : 110
                height: 44
                onClicked: view.control.togglePrint()
            }
            Item {
                visible: !view.isPrinting
                anchors.fill: parent

                Rectangle {
                    radius: Look.tileRadius
                    color: Look.tint
                    x: 20
                    y: 16
                    width: 915
                    height: 52

                    Icon {
                        name: "dictionary"
                        color: Look.frame
                        size: 20
                        x: 18
                        anchors.verticalCenter: parent.verticalCenter
                    }
                    Label {
                        text: Look.text("낱말을 누르면 뜻이 나와요.", "Tap a word for its meaning.")
                        fontSize: 17
                        bold: true
                        color: Look.frame
                        x: 48
                        height: parent.height
                    }
                    TileButton {
                        objectName: "btn_allCheck"
                        icon: "check"
                        text: Look.text("모두", "All")
                        selected: view.control.isAllTicked
                        x: 324
                        y: 4
                        width: 100
                        height: 44
                        onClicked: view.control.tickAll()
                    }
                    Label {
                        text: Look.text("체크한 문장만 들려줘요.", "Only ticked sentences play.")
                        fontSize: 17
                        bold: true
                        color: Look.frame
                        x: 440
                        height: parent.height
                    }
                }
                Item {
                    id: pictureStage

                    visible: view.hasPicture
                    x: 24
                    y: 80
                    width: 296
                    height: 500

                    Image {
                        source: view.control.picture
                        fillMode: Image.PreserveAspectFit
                        anchors.fill: parent

                        PaperCorners { }
                    }
                    BoardView { board: view.control.pictureBoard }
                }
                FollowingList {
                    id: list

                    objectName: "mainScroll"
                    row: Math.max(0, view.player.sentence)
                    below: view.control.below
                    model: view.control.sentences
                    x: view.hasPicture ? 334 : 22
                    y: 78
                    width: 943 - x
                    height: 510
                    delegate: SentenceRow {
                        id: row

                        required property SentenceControl modelData
                        required property int index
                        readonly property string caption: view.control.caption

                        objectName: "sentence"
                        words: modelData.words
                        showsWords: caption === "ENG" || caption === "TOTAL"
                        secondLine: caption === "ENG" ? "" : caption === "BLANK" ? modelData.blanks : modelData.korean
                        isCurrent: index === view.player.sounding
                        color: isCurrent ? "#FF0000" : index === view.player.waiting ? "#A67C52" : "#000000"
                        secondColor: color
                        onWordTapped: word => view.control.searchWord(word)
                        leadingWidth: 94
                        leading: Row {
                            spacing: 6

                            TickButton {
                                objectName: "btn_CheckBox"
                                isTicked: row.modelData.isTicked
                                onClicked: view.control.tick(row.modelData)
                            }
                            TileButton {
                                objectName: "btn_SoundPlay"
                                icon: "speaker"
                                enabled: row.modelData.hasSound
                                selected: row.isCurrent
                                width: 44
                                height: 44
                                onClicked: view.player.replay(row.index)
                            }
                        }
                    }

                    BoardView { board: view.control.textBoard }
                }
            }
            Loader { id: printed; anchors { fill: parent; margins: 20 } }
            QuizOverlay { quizView: view.control.quizView }
        }
    }
    BottomBar {
        leftButtons: [
            ImageButton {
                objectName: "btn_soundPlay"
                icon: view.player.isPlaying ? "pause" : "play"
                enabled: !view.isPrinting
                width: 44
                height: 44
                onClicked: view.player.play()
            },
            ImageButton {
                objectName: "btn_soundStop"
                icon: "stop"
                enabled: !view.isPrinting
                width: 44
                height: 44
                onClicked: {
                    view.control.stop()
                    list.scrollTo(0)
                }
            },
            SpinButton {
                objectName: "sbSentence"
                isUsing: !view.isPrinting
                minValue: 1
                maxValue: view.player.count
                fluctuationUnit: 1
                text: view.player.sentence + 1
                width: 140
                onDecreaseButtonClick: view.player.back()
                onIncreaseButtonClick: view.player.next()
            },
            SpeedPicker {
                objectName: "sb_Speed"
                isUsing: !view.isPrinting
                text: view.player.speed
                onPicked: view.player.changeSpeed(text)
            },
            RepeatPicker {
                objectName: "sb_Repeat"
                visible: view.control.hasRepeats
                isUsing: !view.isPrinting
                text: view.player.repeat
                onPicked: view.player.changeRepeat(text)
            },
            Label {
                visible: !view.control.hasKeyWords // there is no room for it
                text: Look.text("자막", "Subtitles")
                fontSize: 15
                color: Look.softInk
                height: 40
            },
            OptionPicker {
                objectName: "pcbStudyType"
                options: view.optionsOf(view.control.captions)
                option: view.control.caption
                picture: "btn_scriptup"
                isEnabled: view.canPick
                onPicked: key => view.control.selectCaption(key)
            },
            KeyWordPicker {
                visible: view.control.hasKeyWords
                areBlank: view.control.isSpecialBlank
                isEnabled: view.canPick && /ENG|TOTAL/.test(view.control.caption)
                onChosen: areBlank => view.control.selectKeyWords(areBlank)
            },
            TileButton {
                readonly property bool opens: true

                objectName: "btnQuizView"
                visible: view.control.isOfScript
                icon: "question"
                selected: view.control.quizView.isVisible
                width: 44
                height: 44
                onClicked: view.control.quizView.toggle()
            },
            TileButton {
                objectName: "btn_goListeningPage"
                visible: view.control.hasSentencePage
                icon: "headphones"
                width: 44
                height: 44
                onClicked: view.control.goToSentencePage()
            }
        ]

        NextStudyButton {
            objectName: "btn_nextStudy"
            visible: view.player.wasHeard
            onClicked: view.control.goToNextStudy()
        }
    }
}
