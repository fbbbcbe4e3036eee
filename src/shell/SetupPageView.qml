pragma ComponentBehavior: Bound

import QtQuick
import learningtools.controls
import learningtools.panels
import learningtools.shell

Item {
    id: view

    required property SetupPage panel

    width: 547
    height: 467

    /* One half: a picture, a question, a slider from soft to loud, and a button to try it. */
    component Half: Rectangle {
        id: half

        property alias picture: picture.source
        property alias question: question.text
        property alias icon: icon.name
        property alias value: slider.value
        property alias sliderName: slider.objectName

        signal moved(value: real)

        y: 64
        width: 246
        height: 316
        radius: 18
        color: Look.mist

        Image { id: picture; width: 246; height: 120 }
        Label {
            id: question

            fontSize: 18
            bold: true
            horizontalAlignment: Text.AlignHCenter
            y: 134
            width: parent.width
            height: 28
        }
        Icon {
            id: icon

            color: Look.softInk
            size: 28
            x: 14
            y: 174
        }
        HSliderExtention {
            id: slider

            x: 42
            y: 166
            width: 194
            onMoved: half.moved(value)
        }
        Label { text: Look.text("작게", "Soft"); fontSize: 14; bold: true; color: Look.softInk; x: 52; y: 208 }
        Label {
            text: Look.text("크게", "Loud")
            fontSize: 14
            bold: true
            color: Look.softInk
            y: 208
            anchors { right: parent.right; rightMargin: 20 }
        }
    }

    Rectangle {
        radius: Look.popupRadius
        border { width: Look.outline; color: Look.line }
        anchors.fill: parent
    }
    Label {
        text: Look.text("소리 확인하기", "Sound Check")
        fontSize: 24
        bold: true
        y: 20
        anchors.horizontalCenter: parent.horizontalCenter
    }
    Half {
        x: 20
        picture: view.panel.listeningPicture
        question: Look.text("소리가 잘 들리나요?", "Can you hear it well?")
        icon: "speaker"
        sliderName: "volumeSlider"
        value: view.panel.volume
        onMoved: volume => view.panel.volume = volume

        TileButton {
            objectName: "btnPlay"
            icon: "play"
            text: Look.text("소리 들어 보기", "Play a sound")
            selected: view.panel.isPlaying
            x: 16
            y: 248
            width: 214
            onClicked: view.panel.pressPlay()
        }
    }
    Half {
        x: 281
        picture: view.panel.speakingPicture
        question: Look.text("내 목소리도 잘 들리나요?", "Can you hear yourself, too?")
        icon: "microphone"
        sliderName: "gainSlider"
        value: view.panel.gain
        onMoved: gain => view.panel.gain = gain

        Icon {
            visible: view.panel.isRecording
            name: "waves"
            color: Look.frame
            size: 48
            x: 10
            y: 21
        }
        LevelGauge {
            value: view.panel.level
            x: 156
            y: 6
        }
        TileButton {
            readonly property bool opens: true

            objectName: "btnRecord"
            kind: "recording"
            icon: view.panel.isRecording ? "stop" : "record"
            text: view.panel.isRecording ? Look.text("멈추고 듣기", "Stop and listen")
                : Look.text("녹음하고 듣기", "Record and listen")
            selected: view.panel.isRecording
            x: 16
            y: 248
            width: 214
            onClicked: view.panel.pressRecord()
        }
    }
    TileButton {
        objectName: "btnSetupClose"
        kind: "go"
        icon: "check"
        text: Look.text("다 됐어요", "Done")
        fontSize: 20
        y: 395
        width: 240
        anchors.horizontalCenter: parent.horizontalCenter
        onClicked: view.panel.close()
    }
}
