import QtQuick
import learningtools.controls
import learningtools.media

/* The film of a CustomVideoPlayer above its control bar. */
Rectangle {
    id: view

    required property CustomVideoPlayer player

    /* by its own button */
    signal stopped()

    implicitWidth: 900
    implicitHeight: 592
    radius: 12
    color: Look.slate

    VideoScreen {
        player: view.player
        anchors { fill: parent; bottomMargin: 42 }
    }
    Item {
        height: 42
        anchors { left: parent.left; right: parent.right; bottom: parent.bottom }

        VideoButton {
            id: playPause

            icon: view.player.isPlay ? "pause" : "play"
            anchors { left: parent.left; leftMargin: 4; verticalCenter: parent.verticalCenter }
            onClicked: view.player.playPause()
        }
        VideoButton {
            id: stop

            icon: "stop"
            anchors { left: playPause.right; leftMargin: 4; verticalCenter: parent.verticalCenter }
            onClicked: {
                view.player.stop()
                view.stopped()
            }
        }
        VideoProgress {
            id: progress

            player: view.player
            anchors {
                left: stop.right; leftMargin: 16; right: time.left; rightMargin: 16; top: parent.top; bottom: parent.bottom
            }
        }
        Label {
            id: time

            text: progress.hasFilm ? view.player.timeText : ""
            color: "#FFFFFF"
            fontSize: 14
            width: 260
            horizontalAlignment: Text.AlignRight
            anchors { right: parent.right; rightMargin: 16; verticalCenter: parent.verticalCenter }
        }
    }
}
