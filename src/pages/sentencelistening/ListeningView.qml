pragma ComponentBehavior: Bound

import QtQuick
import learningtools.controls
import learningtools.pages.sentencelistening
import learningtools.study

/*
    The sentences lie in a book, the one at hand on a dark card that covers the page from there on and sinks as sentences
    pass.
*/
Item {
    id: view

    required property ListeningPage page
    readonly property bool hasPicture: page.picture !== ""
    readonly property TextListPrintControl print: page.print
    readonly property bool isPrinting: print
    readonly property bool hasEnglish: page.caption === "EN" || page.caption === "EK"

    onPrintChanged: {
        if (print)
            printed.setSource("../../study/TextListPrintView.qml", { control: print })
        else
            printed.source = ""
    }

    Item {
        visible: view.page.sentences.length > 0
        enabled: !view.page.isFinished
        width: 995
        height: 632
        anchors.horizontalCenter: parent.horizontalCenter

        Book {
            folder: "images/ui/LRLI"
            picture: view.page.picture
        }
        Item {
            id: paper

            x: view.hasPicture ? 392 : 76
            y: 32
            width: 959 - x
            height: 566

            Icon {
                visible: !view.isPrinting
                name: "headphones"
                color: Look.frame
                x: 12
                y: 11
            }
            Label {
                visible: !view.isPrinting
                text: view.hasEnglish ? Look.text("잘 듣고, 노란 빈칸에 들어갈 말을 고르세요.", "Listen, and pick the missing word.")
                    : Look.text("한 문장씩 잘 들어 보세요.", "Listen sentence by sentence.")
                fontSize: 17
                bold: true
                color: Look.frame
                x: 46
                height: 46
            }
            FollowingList {
                id: list

                visible: !view.isPrinting
                model: view.page.sentences
                row: view.page.sentence
                above: 115
                anchors { fill: parent; topMargin: 50 }
                delegate: SentenceLine { page: view.page; card: current }

                SentenceCard {
                    id: current

                    page: view.page
                    listEnd: list.contentHeight
                    z: -1 // below the lines that follow
                    width: list.width
                }
                SpeechNote {
                    objectName: "warning"
                    visible: opacity > 0
                    opacity: view.page.reminder.isShown ? 1 : 0
                    pointsUp: true
                    color: Look.gold
                    textColor: Look.ink
                    text: Look.text("빈칸에 들어갈 말을 골라 주세요.", "Pick the word for the blank.")
                    x: 302 - width / 2 // between the choices
                    y: current.y + current.height - 8

                    Behavior on opacity { NumberAnimation { duration: 200 } }
                }
            }
            Loader { id: printed; anchors { fill: parent; margins: 12 } }
            TileButton {
                readonly property bool opens: true

                objectName: "btn_print"
                visible: view.page.canPrint
                icon: view.isPrinting ? "script" : "printer"
                text: view.isPrinting ? Look.text("스크립트 보기", "View Script") : Look.text("인쇄", "Print")
                width: view.isPrinting ? 168 : 110
                height: 44
                anchors.right: parent.right
                onClicked: view.page.togglePrint()
            }
        }
    }
    BottomBar {
        leftButtons: [
            ImageButton {
                objectName: "imgPlay"
                visible: !view.page.isFinished
                enabled: !view.isPrinting
                icon: view.page.isPlaying ? "pause" : "play"
                width: 44
                height: 44
                onClicked: view.page.soundPlayControl()
            },
            ImageButton {
                objectName: "ibeStop"
                visible: !view.page.isFinished
                enabled: !view.isPrinting
                icon: "stop"
                width: 44
                height: 44
                onClicked: view.page.stop()
            },
            SpeedPicker {
                objectName: "soundSpeed"
                visible: !view.page.isFinished
                isUsing: view.page.canChangeSpeed
                minValue: 0.7
                text: view.page.speed
                onPicked: view.page.changeSpeed(text)
            },
            RepeatPicker {
                objectName: "sentenceRepeat"
                visible: !view.page.isFinished
                isUsing: false
                shownText: displayText + (view.page.repeats > 1 ? "/" + view.page.repeats : "")
                text: view.page.pass
                width: view.page.repeats > 1 ? 176 : Look.skin === "ele" ? 132 : 156
            },
            Label {
                visible: !view.page.isFinished
                text: Look.text("자막", "Subtitles")
                fontSize: 15
                color: Look.softInk
                height: 40
            },
            OptionPicker {
                objectName: "langType"
                visible: !view.page.isFinished
                options: {
                    const labels = { EN: "영어", EK: "영한", KR: "한글", BL: "무자막" }
                    const options = {}
                    for (const caption of view.page.captions)
                        options[caption] = labels[caption]
                    return options
                }
                option: view.page.caption
                picture: "btn_scriptup"
                isEnabled: !view.page.isHomework && !view.isPrinting
                onPicked: key => view.page.selectCaption(key)
            }
        ]

        SpinButton {
            objectName: "sbSentenceIndex"
            visible: !view.page.isFinished
            isUsing: view.page.canMove
            minValue: 1
            maxValue: view.page.sentences.length
            fluctuationUnit: 1
            text: view.page.sentence + 1
            width: 156
            onDecreaseButtonClick: view.page.previousSentence()
            onIncreaseButtonClick: view.page.nextSentence()
        }
        TileButton {
            objectName: "ibeRePlay"
            visible: view.page.isFinished && view.page.sentences.length > 0
            icon: "again"
            text: Look.text("다시 듣기", "Listen Again")
            height: 44
            onClicked: view.page.studyAgain()
        }
        NextStudyButton {
            objectName: "ibeMove"
            visible: view.page.isFinished
            onClicked: view.page.nextStudy()
        }
    }
    Finger {
        id: finger

        anchors.fill: parent
        onMoved: view.page.reminder.touch()
    }
    Connections {
        target: view.page as QtObject

        function onEarned(points: int, isWrong: bool) { finger.play(points, isWrong) }
    }
}
