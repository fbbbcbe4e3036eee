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
        name: "PlayerButton"

        PlayerButton { icon: "play" }
        PlayerButton { icon: "play"; enabled: false }
    }
}
