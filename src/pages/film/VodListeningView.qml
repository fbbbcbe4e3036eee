import QtQuick
import learningtools.controls
import learningtools.pages.film
import learningtools.study

/* The film with its caption. The script lies over both. */
Item {
    id: view

    required property VodListeningVDPage page
    readonly property bool hasText: page.firstTexts.length > 0

    Item {
        visible: view.hasText
        enabled: !view.page.isFinished
        width: 995
        height: 632
        anchors.horizontalCenter: parent.horizontalCenter

        Item {
            visible: !view.page.isScriptShown
            x: 47
            y: 8

            Shadow { paper: film; depth: 7 }
            VideoPlayerView {
                id: film

                player: view.page.player
                height: 466
                onStopped: view.page.stop()
            }
        }
        VodCurrentStudyControl {
            objectName: "currentStudyControlPlaying"
            visible: view.page.isCaptionShown
            page: view.page
            x: 20
            y: 488
        }
        VodScript {
            objectName: "gScript"
            visible: view.page.isScriptShown
            page: view.page
            x: 20
            y: 16
            width: 950
            height: 600
        }
    }
    BottomBar {
        leftButtons: [
            ImageButton {
                objectName: "btnPlayPause"
                visible: !view.page.isFinished
                icon: view.page.player.isPlay ? "pause" : "play"
                width: 44
                height: 44
                onClicked: view.page.playPause()
            },
            ImageButton {
                objectName: "btnStop"
                visible: !view.page.isFinished
                icon: "stop"
                width: 44
                height: 44
                onClicked: view.page.stop()
            },
            TileButton {
                readonly property bool opens: true

                objectName: "btnShowScript"
                visible: !view.page.isFinished
                icon: view.page.isScriptShown ? "picture" : "script"
                text: view.page.isScriptShown ? Look.text("영상", "Film") : Look.text("지문", "Script")
                width: 130
                height: 44
                onClicked: view.page.toggleScript()
            },
            RepeatPicker {
                objectName: "sentenceRepeat"
                visible: !view.page.isFinished
                isUsing: false
                title: Look.text("남은 횟수", "Plays left")
                text: view.page.repeatsLeft
                width: 180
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
                options: view.page.captions
                option: view.page.caption
                picture: "btn_scriptup"
                onPicked: caption => view.page.selectCaption(caption)
            }
        ]

        SpinButton {
            objectName: "currentLabel"
            visible: !view.page.isFinished
            isUsing: !view.page.hasFailed
            minValue: 1
            maxValue: view.page.firstTexts.length
            fluctuationUnit: 1
            isRotation: true // both arrows do something at the ends, too
            text: view.page.sentence + 1
            shownText: (view.page.sentence + 1) + "/" + view.page.firstTexts.length
            width: 156
            onDecreaseButtonClick: view.page.previousSentence()
            onIncreaseButtonClick: view.page.nextSentence()
        }
        TileButton {
            objectName: "btnRetry"
            visible: view.page.isFinished && view.hasText
            icon: "again"
            text: Look.text("다시 보기", "Watch Again")
            height: 44
            onClicked: view.page.studyAgain()
        }
        NextStudyButton {
            objectName: "btnNext"
            visible: view.page.isFinished || view.page.hasFailed
            onClicked: view.page.nextStudy()
        }
    }
}
