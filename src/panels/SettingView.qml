import QtQuick
import learningtools.controls
import learningtools.panels

SidePanelView {
    id: view

    required property SettingPanel panel

    /* A button that mutes, and a slider from soft to loud. */
    component Volume: Item {
        id: volume

        property alias isMute: mute.selected
        property alias value: slider.value
        property alias muteName: mute.objectName
        property alias sliderName: slider.objectName

        signal muteClicked()
        signal moved(value: real)

        width: parent?.width ?? 0
        height: 64

        TileButton {
            id: mute

            icon: "speaker"
            width: 44
            height: 44
            x: 14
            anchors.verticalCenter: parent.verticalCenter
            onClicked: volume.muteClicked()
        }
        HSliderExtention {
            id: slider

            x: 68
            width: 284
            anchors.verticalCenter: parent.verticalCenter
            onMoved: volume.moved(value)
        }
    }

    width: 368
    title: "들리는 소리"
    icon: "speaker"

    Volume {
        muteName: "btnPlayMute"
        sliderName: "volumeSlider"
        isMute: view.panel.isSoundMute
        value: view.panel.speakerVolume
        onMuteClicked: view.panel.toggleSound()
        onMoved: value => view.panel.speakerVolume = value
    }
    Item {
        width: view.width
        height: 56

        TileButton {
            objectName: "btnPlay"
            icon: view.panel.sound.isPlaying ? "stop" : "play"
            text: "소리 들어 보기"
            selected: view.panel.sound.isPlaying
            x: 14
            width: 340
            height: 44
            onClicked: view.panel.sound.pressPlay()
        }
    }
    SidePanelTitle { text: "내 목소리"; icon: "microphone" }
    Item {
        width: view.width
        height: 124

        HSliderExtention {
            objectName: "gainSlider"
            value: view.panel.sound.gain
            x: 14
            y: 10
            width: 270
            onMoved: view.panel.sound.gain = value
        }
        TileButton {
            objectName: "btnRecord"
            kind: "recording"
            icon: view.panel.sound.isRecording ? "stop" : "record"
            text: view.panel.sound.isRecording ? "멈추고 듣기" : "녹음하고 듣기"
            selected: view.panel.sound.isRecording
            x: 14
            y: 66
            width: 270
            height: 44
            onClicked: view.panel.sound.pressRecord()
        }
        LevelGauge {
            value: view.panel.sound.level
            x: 306
            y: 8
        }
    }
    SidePanelTitle { text: "효과음"; icon: "star" }
    Volume {
        muteName: "btnEffect"
        sliderName: "gainSlider1"
        isMute: view.panel.isEffectMute
        value: view.panel.effectVolume
        onMuteClicked: view.panel.toggleEffects()
        onMoved: value => view.panel.effectVolume = value
    }
}
