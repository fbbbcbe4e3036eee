import QtQuick
import learningtools.controls
import learningtools.panels

SidePanelView {
    id: view

    required property SettingPanel panel

    /* A button that mutes, and a slider from soft to loud. */
    component Volume: Item {
        id: volume

        property bool isMute
        property alias value: slider.value
        property alias muteName: mute.objectName
        property alias sliderName: slider.objectName

        signal muteClicked()
        signal moved(value: real)

        width: parent?.width ?? 0
        height: 44

        TileButton {
            id: mute

            icon: volume.isMute ? "mute" : "speaker"
            iconSize: 28
            selected: volume.isMute
            width: 44
            height: 44
            x: 16
            onClicked: volume.muteClicked()
        }
        HSliderExtention {
            id: slider

            x: 64
            width: 292
            onMoved: volume.moved(value)
        }
    }

    width: 368
    height: 390
    title: Look.text("들리는 소리", "Sound")
    icon: "headphones"
    titleHeight: 36

    Volume {
        muteName: "btnPlayMute"
        sliderName: "volumeSlider"
        isMute: view.panel.isSoundMute
        value: view.panel.speakerVolume
        y: 8
        onMuteClicked: view.panel.toggleSound()
        onMoved: value => view.panel.speakerVolume = value
    }
    TileButton {
        readonly property bool isPlaying: view.panel.sound.isPlaying

        objectName: "btnPlay"
        icon: isPlaying ? "stop" : "play"
        text: Look.text("소리 들어 보기", "Play a sound")
        fontSize: 17
        selected: isPlaying
        x: 16
        y: 57
        width: 336
        height: 44
        onClicked: view.panel.sound.pressPlay()
    }
    SidePanelTitle {
        text: Look.text("내 목소리", "My Voice")
        icon: "microphone"
        y: 109
    }
    HSliderExtention {
        objectName: "gainSlider"
        value: view.panel.sound.gain
        x: 8
        y: 153
        width: 304
        onMoved: view.panel.sound.gain = value
    }
    TileButton {
        readonly property bool isRecording: view.panel.sound.isRecording
        readonly property bool opens: true

        objectName: "btnRecord"
        kind: "recording"
        icon: isRecording ? "stop" : "record"
        text: isRecording ? Look.text("멈추고 듣기", "Stop and listen") : Look.text("녹음하고 듣기", "Record and listen")
        fontSize: 17
        selected: isRecording
        x: 16
        y: 202
        width: 288
        height: 44
        onClicked: view.panel.sound.pressRecord()
    }
    LevelGauge {
        value: view.panel.sound.level
        color: "transparent"
        x: 314
        y: 146
    }
    SidePanelTitle {
        text: Look.text("효과음", "Effects")
        icon: "star"
        y: 254
    }
    Volume {
        muteName: "btnEffect"
        sliderName: "gainSlider1"
        isMute: view.panel.isEffectMute
        value: view.panel.effectVolume
        y: 302
        onMuteClicked: view.panel.toggleEffects()
        onMoved: value => view.panel.effectVolume = value
    }
}
