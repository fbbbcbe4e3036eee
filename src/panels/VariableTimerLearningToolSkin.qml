import QtQuick
import learningtools.controls
import learningtools.study

/* The study's time and the time of day. Their captions belong to the pictures. */
Rectangle {
    id: skin

    required property VariableTimer timer
    property alias timerColour: elapsed.color
    property alias clockColour: now.color

    implicitHeight: 100
    color: Look.tint

    Picture {
        file: "images/main/{level}/bg_timer.png"
        x: 10
        y: 14
        width: 152
        height: 72

        Label {
            id: elapsed

            objectName: "hgTimer"
            text: skin.timer.timerText
            fontSize: 26
            bold: true
            horizontalAlignment: Text.AlignHCenter
            y: 28
            width: parent.width
            height: 38

            Row {
                anchors.centerIn: parent

                Repeater {
                    model: skin.timer.timerImages

                    Picture {
                        required property string modelData

                        file: modelData
                    }
                }
            }
        }
    }
    Picture {
        file: "images/main/{level}/bg_clock.png"
        x: 170
        y: 14
        width: 100
        height: 72

        Label {
            id: now

            objectName: "hgClock"
            text: skin.timer.clockText
            fontSize: 24
            bold: true
            horizontalAlignment: Text.AlignHCenter
            y: 28
            width: parent.width
            height: 38
        }
    }
}
