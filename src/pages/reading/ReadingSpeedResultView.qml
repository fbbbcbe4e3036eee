pragma ComponentBehavior: Bound

import QtQuick
import learningtools.controls
import learningtools.pages.reading

/* The card comes out of its printer; then a light looks for the learner's band. */
Item {
    id: view

    required property ReadingSpeedResult result
    readonly property bool isSettled: result.stage === ReadingSpeedResult.Settled

    component TimeText: Rectangle {
        id: field

        required property string caption
        required property string time

        width: 196
        height: 40
        radius: 20
        color: Look.slate

        Label {
            text: field.caption
            fontSize: 15
            bold: true
            color: Look.softInk
            horizontalAlignment: Text.AlignHCenter
            y: -26
            width: parent.width
            height: 22
        }
        Icon {
            name: "clock"
            color: Look.gold
            x: 18
            anchors.verticalCenter: parent.verticalCenter
        }
        Label {
            text: field.time
            bold: true
            color: "#FFFFFF"
            horizontalAlignment: Text.AlignHCenter
            x: 44
            width: 136
            height: parent.height
        }
    }

    Rectangle {
        color: Look.slate
        opacity: 0.55
        anchors.fill: parent
    }
    Item { // beneath the printer
        clip: true
        y: 75
        width: 460
        height: parent.height - y
        anchors.horizontalCenter: parent.horizontalCenter

        Picture {
            objectName: "result_paper"
            file: "images/ui/LRRD/result_paper.png"

            NumberAnimation on y { from: -528; to: -7; duration: 1500 }
            Label {
                text: Look.text("선생님과 빠르기가 비슷한가요?", "How close was your pace?")
                fontSize: 24
                bold: true
                horizontalAlignment: Text.AlignHCenter
                y: 40
                width: parent.width
                height: 34
            }
            TimeText {
                caption: Look.text("원어민 선생님", "Native speaker")
                time: view.result.targetTime
                x: 28
                y: 106
            }
            TimeText {
                caption: Look.text("나", "You")
                time: view.result.myTime
                x: 236
                y: 106
            }
            Item {
                x: 28
                y: 162

                Repeater {
                    model: [
                        Look.text("선생님보다 훨씬 빨라요", "Much faster"),
                        Look.text("선생님보다 조금 빨라요", "A little faster"),
                        Look.text("선생님과 빠르기가 같아요", "The same pace"),
                        Look.text("선생님보다 조금 느려요", "A little slower"),
                        Look.text("선생님보다 훨씬 느려요", "Much slower")
                    ]

                    Picture {
                        id: band

                        required property int index
                        required property string modelData
                        readonly property bool isLit: view.isSettled && index + 1 === view.result.band

                        file: "images/ui/LRRD/result_0" + (index + 1) + (isLit ? "_on.png" : "_off.png")
                        y: 53 * index

                        Label {
                            visible: band.isLit
                            text: Look.text("나", "Me")
                            fontSize: 16
                            bold: true
                            horizontalAlignment: Text.AlignHCenter
                            x: 13
                            width: 30
                            height: 49
                        }
                        Label {
                            text: band.modelData
                            bold: true
                            color: band.isLit ? Look.paper : Look.ink
                            x: 56
                            height: 49
                        }
                    }
                }
                Rectangle {
                    id: light

                    readonly property int restY: 53 * (view.result.band - 1)

                    visible: view.result.stage !== ReadingSpeedResult.Printing
                    width: 404
                    height: 49
                    radius: 12
                    color: "#804FCAD5"
                    y: restY

                    SequentialAnimation on y {
                        running: view.result.stage === ReadingSpeedResult.Moving

                        NumberAnimation { from: 0; to: 212; duration: view.result.movingMs * 0.35 }
                        NumberAnimation { to: 0; duration: view.result.movingMs * 0.35 }
                        NumberAnimation { to: light.restY; duration: view.result.movingMs * 0.25 }
                    }
                }
            }
            TileButton {
                property bool answers: true

                objectName: "btnReadAgain"
                icon: "again"
                text: Look.text("다시 읽기", "Read Again")
                x: 28
                y: 443
                width: 160
                height: 52
                onClicked: view.result.readAgain()
            }
            TileButton {
                property bool answers: true

                objectName: "btnNextPage"
                kind: "go"
                icon: "next"
                iconAtEnd: true
                text: Look.text("다음", "Next")
                fontSize: 20
                x: 200
                y: 443
                width: 232
                height: 52
                onClicked: view.result.confirm()
            }
        }
    }
    Picture {
        file: "images/ui/LRRD/printer-2.png"
        y: 3
        anchors.horizontalCenter: parent.horizontalCenter
    }
}
