import QtQuick
import learningtools.controls
import learningtools.media

/* What plays sound. */
Column {
    spacing: 16

    Specimen {
        name: "SoundPlayerView"

        SoundPlayerView { player: SoundPlayer { } }
    }
    Specimen {
        name: "ImageButton"

        ImageButton { icon: "play" }
        ImageButton { icon: "play"; enabled: false }
    }
}
