pragma ComponentBehavior: Bound

import QtQuick
import learningtools.controls
import learningtools.pages.speaking
import learningtools.popups
import learningtools.study

Item {
    id: view

    required property SpeakParagraphMobilePage page
    readonly property int phase: page.phase
    readonly property bool isFinal: phase === SpeakParagraphMobilePage.FinalResult
    readonly property bool hasResult: phase === SpeakParagraphMobilePage.Rated || phase === SpeakParagraphMobilePage.Result
    readonly property bool isReading: phase === SpeakParagraphMobilePage.Reading
    /* also until he reads it again */
    readonly property bool isAtHand: phase >= SpeakParagraphMobilePage.Starting && phase <= SpeakParagraphMobilePage.Pausing
    readonly property bool isJudged: phase >= SpeakParagraphMobilePage.Passed
    readonly property speakTimeEntity times: page.times

    /* One of the two times that are compared. */
    component Time: Rectangle {
        property alias icon: icon.name
        property alias caption: caption.text
        property alias text: text.text

        color: Look.slate
        radius: 20
        width: row.width + 32
        height: 40

        Row {
            id: row

            spacing: 8
            x: 14
            height: parent.height

            Icon { id: icon; color: Look.paper; anchors.verticalCenter: parent.verticalCenter }
            Label { id: caption; fontSize: 14; color: "#C9D0F2"; height: parent.height }
            Label { id: text; bold: true; color: Look.paper; height: parent.height }
        }
    }

    Item {
        visible: !view.isFinal
        width: 955
        height: 632
        anchors.horizontalCenter: parent.horizontalCenter

        HintBar {
            objectName: "lblMessage"
            visible: text !== ""
            text: view.page.message
            textColor: view.isJudged ? "#000000" : view.phase === SpeakParagraphMobilePage.TimeOut
                || view.phase === SpeakParagraphMobilePage.Pausing ? "#0071bc" : "#eb1c34"
            y: 16
            width: parent.width

            SequentialAnimation on opacity {
                running: view.phase === SpeakParagraphMobilePage.Starting || view.phase === SpeakParagraphMobilePage.TimeOut
                    || view.phase === SpeakParagraphMobilePage.Retrying
                loops: Animation.Infinite
                alwaysRunToEnd: true

                NumberAnimation { to: 0.4; duration: 500 }
                NumberAnimation { to: 1; duration: 500 }
            }
        }
        Sheet {
            y: 80
            width: parent.width
            height: 536

            FollowingList {
                objectName: "scrSentence"
                row: view.isAtHand ? view.page.sentence : 0
                above: 72
                model: view.page.paragraph?.texts ?? []
                x: 20
                y: 15
                width: parent.width - 28
                height: 376
                delegate: Item {
                    id: sentence

                    required property int index
                    required property string modelData
                    readonly property bool isCurrent: view.isAtHand && index === view.page.sentence

                    objectName: "sentence" + index
                    width: parent?.width ?? 0
                    height: Math.max(72, label.height + 28)

                    Icon {
                        name: "microphone"
                        size: 34
                        color: sentence.isCurrent && view.isReading ? Look.recording : "#9AA1C4"
                        x: 8
                        anchors.verticalCenter: parent.verticalCenter
                    }
                    Label {
                        id: label

                        text: view.isJudged ? view.page.paragraph.coloredTexts[sentence.index] : sentence.modelData
                        textFormat: view.isJudged ? Text.StyledText : Text.PlainText
                        fontSize: 24
                        bold: true
                        color: sentence.isCurrent ? "#000000" : view.phase === SpeakParagraphMobilePage.Retrying
                            && view.page.isAsked(sentence.index) ? "#eb1c34" : "#bebebe"
                        wrapMode: Text.WordWrap
                        x: 52
                        width: parent.width - x - 24
                        anchors.verticalCenter: parent.verticalCenter
                    }
                }
            }
            ParagraphTime {
                visible: !view.hasResult
                page: view.page
                x: 32
                y: 399
            }
            ParagraphResult {
                visible: view.hasResult
                page: view.page
                x: 32
                y: 399
            }
        }
        Sheet {
            objectName: "gResultPopup"
            visible: view.phase === SpeakParagraphMobilePage.Rated
            width: 420
            height: 150
            anchors.centerIn: parent

            LevelMark {
                level: view.page.paragraph?.level ?? -1
                hasText: true
                text: view.page.levelNames[level] ?? ""
                size: 40
                anchors.centerIn: parent
            }
        }
        SpeakLoadingView { loading: view.page.attempt.loading }
    }
    Sheet {
        visible: view.isFinal
        width: 955
        height: 600
        y: 16
        anchors.horizontalCenter: parent.horizontalCenter

        SheetHead {
            height: 72
            text: Look.text("전체 결과", "Final Result")

            LevelMark {
                objectName: "imgTotalPoint"
                level: view.page.totalLevel
                hasText: true
                text: view.page.levelNames[level]
                size: 28
                x: 272
                anchors.verticalCenter: parent.verticalCenter
            }
            SpokenTimes { times: view.page.totalTimes }
        }
        InitialFadeScrollerSkin {
            contentHeight: rows.height
            horizontalScrollBar.visible: false
            anchors { fill: parent; topMargin: 73; bottomMargin: 14; leftMargin: 2; rightMargin: 2 }

            Column {
                id: rows

                width: parent.width - 15

                Repeater {
                    model: view.isFinal ? view.page.paragraphs : []
                    delegate: ParagraphRow { page: view.page }
                }
                Rectangle {
                    color: "#D9D9D9"
                    width: parent.width
                    height: 1
                }
            }
        }
    }
    BottomBar {
        leftButtons: [
            Label {
                visible: spinner.visible
                text: Look.text("문단", "Paragraph")
                fontSize: 15
                bold: true
                color: Look.softInk
                height: 44
            },
            SpinButton {
                id: spinner

                objectName: "currentParagraph"
                visible: !view.isFinal && !(view.isJudged && view.page.isLast)
                isRotation: true
                shownText: (view.page.place + 1) + "/" + view.page.paragraphs.length
                skin: SpinButtonPreNextSkin { increaseButton: "images/ui/SPPG/btn_skip" }
                decreaseButtonEnable: false
                increaseButtonEnable: view.page.canSkip
                onIncreaseButtonClick: view.page.skipParagraph()
            },
            Item { width: 8; height: 1; visible: spinner.visible },
            Time {
                visible: !view.isFinal
                icon: "microphone"
                caption: Look.text("나", "You")
                text: view.times.studentTimeM + ":" + view.times.studentTimeS
            },
            Time {
                visible: !view.isFinal
                icon: "speaker"
                caption: Look.text("원어민", "Native speaker")
                text: view.times.nativeTimeM + ":" + view.times.nativeTimeS
            }
        ]

        TileButton {
            objectName: "btnNextParagraph"
            visible: view.hasResult && !view.page.isLast
            kind: "go"
            icon: "next"
            iconAtEnd: true
            text: Look.text("다음 문단", "Next Paragraph")
            width: 210
            height: 44
            onClicked: view.page.nextParagraph()
        }
        TileButton {
            objectName: "btnShowFinalResult"
            visible: view.hasResult && view.page.isLast
            kind: "go"
            icon: "next"
            iconAtEnd: true
            text: Look.text("전체 결과", "Final Result")
            width: 210
            height: 44
            onClicked: view.page.showFinalResult()
        }
        TileButton {
            objectName: "btnToggleSelectAll"
            visible: view.isFinal
            icon: "check"
            text: Look.text("모두 고르기", "All or None")
            height: 44
            onClicked: view.page.toggleAll()
        }
        TileButton {
            objectName: "btnRestudy"
            visible: view.isFinal
            icon: "again"
            text: Look.text("고른 문단 다시", "Read Again")
            height: 44
            onClicked: view.page.studySelected()
        }
        NextStudyButton {
            objectName: "btnNextStudy"
            visible: view.isFinal
            onClicked: view.page.nextStudy()
        }
    }
}
