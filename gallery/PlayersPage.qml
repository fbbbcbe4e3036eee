import QtQuick
import learningtools.controls
import learningtools.gallery
import learningtools.media
import learningtools.study

/* What plays sounds and films. */
Column {
    spacing: 16

    Gallery { id: gallery }
    Specimen {
        name: "SoundPlayerView"

        SoundPlayerView {
            player: SoundPlayer { id: sound }
            Component.onCompleted: gallery.openSound(sound)
        }
    }
    Specimen {
        name: "ImageButton"

        ImageButton {
            property bool isPlaying: false

            icon: isPlaying ? "pause" : "play"
            onClicked: isPlaying = !isPlaying
        }
        ImageButton { icon: "play"; enabled: false }
    }
    Specimen {
        name: "VideoPlayerView"

        VideoPlayerView {
            player: CustomVideoPlayer { id: film }
            width: 720
            height: 447
            Component.onCompleted: gallery.openFilm(film)
        }
    }
}
