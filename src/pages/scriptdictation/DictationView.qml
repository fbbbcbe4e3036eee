pragma ComponentBehavior: Bound

import QtQuick
import learningtools.controls
import learningtools.pages.scriptdictation
import learningtools.study

Item {
    id: view

    required property DictationScriptSentenceMobilePage page
    readonly property int phase: page.phase
    readonly property bool isOver: phase >= DictationScriptSentenceMobilePage.Finished
    readonly property bool isTesting: phase === DictationScriptSentenceMobilePage.Testing
    /* a script that was submitted is finished as it is */
    readonly property bool isSettled: view.page.isScriptStudy && isTesting
    readonly property bool isSounding: phase === DictationScriptSentenceMobilePage.Listening || isTesting

    onPhaseChanged: pcbBlankRate.autoCloseList() // a tap on it would start the script anew

    Item {
        width: 995
        height: 632
        anchors.horizontalCenter: parent.horizontalCenter

        Sheet {
            visible: view.phase !== DictationScriptSentenceMobilePage.Opening
            x: 20
            y: 16
            width: 955
            height: 600

            SheetHead {
                text: view.page.isScriptStudy && !view.isTesting ? "Script" : "Sentence"

                Row {
                    visible: view.page.isScriptStudy
                    spacing: 8
                    anchors { right: parent.right; rightMargin: 20; verticalCenter: parent.verticalCenter }

                    ScoreLabel {
                        objectName: "lblGoal"
                        title: Look.text("통과", "Pass")
                        text: view.page.passRate + "% · " + view.page.passCount + Look.text("번", "×")
                    }
                    ScoreLabel {
                        objectName: "lblUser"
                        title: Look.text("나", "You")
                        text: view.page.userRate + "% · " + view.page.listeningCount + Look.text("번", "×")
                        color: Look.slate
                        textColor: Look.paper
                    }
                }
            }
            FollowingList {
                objectName: "scrSentence"
                row: view.page.shownRow
                above: 81
                topPadding: 8
                bottomPadding: 8
                x: 2
                y: 53
                width: 950
                height: 543
                model: view.page.rows
                delegate: SentenceMobileView { page: view.page }
            }
            ResultPopUp {
                visible: result !== ""
                result: view.page.result
                stepCode: view.page.stepCode
                anchors.centerIn: parent
                onNextPage: view.page.nextPage()
                onRePlayPage: view.page.rePlayPage()
            }
        }
        DictationOpening {
            visible: view.phase === DictationScriptSentenceMobilePage.Opening
            stepCode: view.page.stepCode
            anchors.centerIn: parent
            onSkipped: view.page.skipOpening()
        }
    }
    BottomBar {
        visible: view.phase !== DictationScriptSentenceMobilePage.Opening
        leftButtons: [
            Label {
                visible: !view.isOver
                text: Look.text("빈칸", "Blanks")
                fontSize: 15
                color: Look.softInk
                height: 44
            },
            OptionPicker {
                id: pcbBlankRate

                objectName: "pcbBlankRate"
                visible: !view.isOver
                isEnabled: !view.page.isHomework && !view.isSettled
                picture: "btn_blankup"
                options: {
                    const rates = view.page.isScriptStudy ? [20, 35, 50] : [40, 60, 80, 100]
                    const options = {}
                    for (const rate of rates.concat(view.page.hasKeyWords ? [-1] : [], view.page.blankPercent))
                        options[rate] = rate < 0 ? Look.text("핵심", "Key") : rate + "%"
                    return options
                }
                option: String(view.page.blankPercent)
                onButtonClick: view.page.click()
                onPicked: key => view.page.blankPercent = Number(key)

                SpeechNote {
                    objectName: "grpPercentWarning"
                    visible: parent.isSpread && view.phase !== DictationScriptSentenceMobilePage.Ready
                    text: Look.text("빈칸을 바꾸면 처음부터 다시 시작해요.", "New blanks start it all over.")
                    pointerX: 34
                    y: -44 * parent.labels.length - 64
                }
            },
            RepeatPicker {
                objectName: "sbRepeat"
                visible: !view.page.isScriptStudy && !view.isOver
                isUsing: !view.page.isHomework
                text: view.page.repeatCount
                onPicked: view.page.repeatCount = text
            },
            TileButton {
                objectName: "btnPlay"
                visible: view.isSounding
                icon: view.page.isPaused ? "play" : "pause"
                width: 44
                height: 44
                onClicked: view.page.togglePlay()
            }
        ]

        TileButton {
            objectName: "btnReplay"
            visible: view.phase === DictationScriptSentenceMobilePage.Heard
            icon: "again"
            text: Look.text("다시 듣기", "Listen again")
            width: 160
            height: 44
            onClicked: view.page.hearAgain()
        }
        TileButton {
            objectName: "btnSubmit"
            visible: view.phase === DictationScriptSentenceMobilePage.Heard
            kind: "go"
            icon: "send"
            text: Look.text("제출하기", "Submit")
            width: 160
            height: 44
            onClicked: view.page.submit()
        }
        TileButton {
            objectName: "btnStart"
            visible: view.phase === DictationScriptSentenceMobilePage.Ready
            kind: "go"
            icon: "play"
            text: Look.text("시작하기", "Start")
            width: 160
            height: 44
            onClicked: view.page.start()

            SpeechNote {
                objectName: "grpClickWarning"
                visible: view.page.isReminded
                text: Look.text("시작하기를 누르면 들려줘요.", "Press Start to listen.")
                anchors { bottom: parent.top; bottomMargin: 18; horizontalCenter: parent.horizontalCenter }
            }
        }
        SpinButtonScript {
            objectName: "sbScriptIndex"
            visible: view.page.isListening && !view.isOver
            walk: view.page.walk
            enabled: !view.isSettled
            width: 160
            onDecreaseClick: view.page.previousScript()
            onIncreaseClick: view.page.nextScript()
        }
        SpinButton {
            objectName: "sbSentenceIndex"
            visible: !view.isOver && view.page.rows.length > 0
            isUsing: view.page.canMove
            minValue: 1
            maxValue: view.page.rows.length
            fluctuationUnit: 1
            text: view.page.sentence + 1
            width: 140
            onDecreaseButtonClick: view.page.previousSentence()
            onIncreaseButtonClick: view.page.nextSentence()
        }
        TileButton {
            objectName: "btnRestart"
            visible: view.isOver
            icon: "again"
            text: Look.text("다시 학습", "Study again")
            width: 160
            height: 44
            onClicked: view.page.studyAgain()
        }
        NextStudyButton {
            objectName: "btnFinish"
            visible: view.isOver
            onClicked: view.page.nextStudy()
        }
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
