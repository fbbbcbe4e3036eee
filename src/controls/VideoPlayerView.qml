import QtQuick
import QtMultimedia
import QtQuick.Templates as T
import learningtools.controls
import learningtools.media

/* The film of a CustomVideoPlayer above its control bar. */
Item {
    id: view

    required property CustomVideoPlayer player

    implicitWidth: 900
    implicitHeight: 592

    Component.onCompleted: view.player.videoSink = screen.videoSink

    Picture {
        file: "images/ui/LMVD/img_bg_a.png"
        anchors.fill: parent
    }
    VideoOutput {
        id: screen

        anchors { fill: parent; bottomMargin: bar.height }
    }
    Label {
        visible: view.player.state === "playbackError"
        text: "영상을 볼 수 없어요."
        color: "#FFFFFF"
        fontSize: 24
        bold: true
        anchors.centerIn: screen
    }
    Rectangle {
        id: bar

        /* until a film has begun, the player still tells of the one before */
        readonly property bool hasFilm: view.player.state !== "playbackError" && view.player.state !== "loading"

        color: Look.slate
        height: 42
        anchors { left: parent.left; right: parent.right; bottom: parent.bottom }

        ImageButton {
            id: playPause

            icon: view.player.isPlay ? "pause" : "play"
            anchors { left: parent.left; leftMargin: 8; verticalCenter: parent.verticalCenter }
            onClicked: view.player.playPause()
        }
        ImageButton {
            id: stop

            icon: "stop"
            anchors { left: playPause.right; leftMargin: 8; verticalCenter: parent.verticalCenter }
            onClicked: view.player.stop()
        }
        T.Slider {
            id: progress

            readonly property real shown: pressed ? visualPosition * 100 : bar.hasFilm ? view.player.percent : 0

            enabled: bar.hasFilm
            live: false
            to: 100
            value: view.player.percent
            anchors {
                left: stop.right; leftMargin: 16; right: time.left; rightMargin: 16; top: parent.top; bottom: parent.bottom
            }
            onPressedChanged: if (!pressed) view.player.jumpTo(visualPosition)

            Rectangle {
                color: "#FFFFFF"
                opacity: 0.25
                height: 10
                radius: 5
                anchors { left: parent.left; right: parent.right; verticalCenter: parent.verticalCenter }
            }
            Rectangle {
                color: Look.go
                width: Math.floor(parent.width * progress.shown / 100)
                height: 10
                radius: 5
                anchors.verticalCenter: parent.verticalCenter
            }
        }
        Label {
            id: time

            text: bar.hasFilm ? view.player.timeText : ""
            color: "#FFFFFF"
            fontSize: 14
            width: 260
            horizontalAlignment: Text.AlignRight
            anchors { right: parent.right; rightMargin: 16; verticalCenter: parent.verticalCenter }
        }
    }
}
