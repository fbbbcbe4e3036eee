import QtQuick
import learningtools.controls
import learningtools.pages.recording
import learningtools.study

/*
    What is to be said, the tiles by which it is recorded, and below them what is done. At the end there is only that list,
    with all recordings.
*/
Item {
    id: view

    required property RecordingPage recorder
    /* stands above the tiles, in an area of 955 × 148 */
    default property alias question: question.data
    /* of the bar, while sentences are recorded */
    property alias tools: tools.data
    property alias isComposition: list.isComposition
    readonly property int phase: recorder.phase
    readonly property bool isFinished: phase === RecordingPage.Finished

    Item {
        width: 995
        height: 632
        anchors.horizontalCenter: parent.horizontalCenter

        Sheet {
            visible: !view.isFinished
            x: 20
            y: 16
            width: 955
            height: 328

            Item {
                id: question

                width: parent.width
                height: 148
            }
            Rectangle {
                color: Look.mist
                radius: Look.tileRadius
                x: 20
                y: 148
                width: 915
                height: 164

                Icon {
                    name: "microphone"
                    color: Look.frame
                    size: 30
                    x: 24
                    y: 21
                }
                Label {
                    text: Look.text("내 목소리", "My voice")
                    fontSize: 18
                    bold: true
                    x: 62
                    y: 24
                    width: 88
                    height: 24
                }
                Rectangle {
                    color: "#DCEBEC"
                    radius: 12
                    x: 159
                    y: 24
                    width: 732
                    height: 24

                    Rectangle {
                        objectName: "rg_recordGuage"
                        visible: view.recorder.gauge > 0
                        color: "#F0923C"
                        radius: 12
                        width: Math.max(0.04, view.recorder.gauge) * parent.width
                        height: 24

                        Behavior on width {
                            enabled: view.recorder.gauge > 0

                            NumberAnimation { duration: 100 }
                        }
                        Rectangle {
                            color: "#73FFFFFF"
                            radius: 1.5
                            x: 12
                            y: 4
                            width: parent.width - 24
                            height: 3
                        }
                    }
                }
                TileButton {
                    objectName: "btnRecord"
                    readonly property bool isFirst: view.phase <= RecordingPage.Ready

                    enabled: view.phase !== RecordingPage.Listening
                    kind: isFirst ? "recording" : "white"
                    icon: isFirst ? "record" : "again"
                    text: isFirst ? Look.text("녹음하기", "Record") : Look.text("다시 녹음", "Record again")
                    fontSize: 22
                    x: 24
                    y: 76
                    width: 250
                    height: 64
                    onClicked: view.recorder.record()
                }
                TileButton {
                    objectName: "btnRecordStop"
                    property bool answers: true
                    enabled: view.phase === RecordingPage.Recording
                    kind: "go"
                    icon: "check"
                    text: Look.text("다 말했어요", "Done")
                    fontSize: 22
                    x: 290
                    y: 76
                    width: 336
                    height: 64
                    onClicked: view.recorder.stopRecording()
                }
                TileButton {
                    objectName: "btnSubmit"
                    property bool answers: true
                    enabled: view.phase === RecordingPage.Heard
                    kind: "go"
                    icon: "send"
                    text: Look.text("보내기", "Send")
                    fontSize: 22
                    x: 641
                    y: 76
                    width: 250
                    height: 64
                    onClicked: view.recorder.submit()
                }
            }
        }
        Sheet {
            x: 20
            y: view.isFinished ? 16 : 360
            width: 955
            height: 608 - y

            SheetHead {
                visible: view.isFinished
                height: 56

                TileButton {
                    objectName: "btnAllplay"
                    icon: view.recorder.isPlayingAll ? "stop" : "play"
                    text: view.recorder.isPlayingAll ? Look.text("그만 듣기", "Stop") : Look.text("모두 들어 보기", "Play all")
                    enabled: view.recorder.doneCount > 0
                    x: 20
                    y: 6
                    width: 172
                    height: 44
                    onClicked: view.recorder.playAll()
                }
            }
            StudySentenceList {
                id: list

                objectName: "sslSentenceList"
                recorder: view.recorder
                x: 2
                y: view.isFinished ? 56 : 2
                width: 951
                height: parent.height - y - 2
            }
        }
    }
    BottomBar {
        leftButtons: [
            Row {
                id: tools

                visible: !view.isFinished
                spacing: 8
            },
            TileButton {
                objectName: "btnRetry"
                visible: view.isFinished
                icon: "again"
                text: Look.text("다시 녹음하기", "Record again")
                width: 168
                height: 44
                onClicked: view.recorder.studyAgain()
            }
        ]

        SpinButton {
            objectName: "sbSentenceIndex"
            visible: !view.isFinished
            decreaseButtonEnable: view.recorder.canMove && view.recorder.sentence > 0
            increaseButtonEnable: view.recorder.canMove && view.recorder.sentence + 1 < maxValue
            minValue: 1
            maxValue: view.recorder.questions.length
            fluctuationUnit: 1
            text: view.recorder.sentence + 1
            width: 156
            onDecreaseButtonClick: view.recorder.previousSentence()
            onIncreaseButtonClick: view.recorder.nextSentence()
        }
        NextStudyButton {
            objectName: "btnNextStep"
            visible: view.isFinished
            onClicked: view.recorder.nextStudy()
        }
    }
    Finger {
        id: finger

        anchors.fill: parent
    }
    Connections {
        target: view.recorder as QtObject

        function onEarned(points: int) { finger.play(points) }
    }
}
