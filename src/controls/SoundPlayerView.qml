import QtQuick
import learningtools.controls
import learningtools.media

/* The buttons of a SoundPlayer. Whoever shows a volume control opens it beside btnVolume. */
Row {
    id: view

    required property SoundPlayer player
    property alias btnVolume: volume

    spacing: 8

    ImageButton {
        icon: "play"
        onClicked: {
            if (view.player.currentState === "pause")
                view.player.pause()
            else
                view.player.play()
        }
    }
    ImageButton {
        icon: "pause"
        enabled: view.player.currentState !== "stop"
        onClicked: view.player.pause()
    }
    ImageButton {
        icon: "stop"
        enabled: view.player.currentState === "play"
        onClicked: view.player.stop()
    }
    ImageButton {
        id: volume

        icon: "speaker"
    }
}
