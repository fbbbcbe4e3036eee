import QtQuick
import learningtools.controls
import learningtools.media
import learningtools.study

/* The buttons of a SoundPlayer. The last one opens its volume. The application never reaches it. */
Row {
    id: view

    required property SoundPlayer player

    spacing: 8

    VolumeCallout { id: volumeCallout; player: view.player }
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
        id: btnVolume

        readonly property bool isTool: true

        objectName: "btnVolume"
        icon: "speaker"
        onClicked: volumeCallout.openAt(btnVolume)
    }
}
