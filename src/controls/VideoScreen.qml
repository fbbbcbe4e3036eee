import QtQuick
import QtMultimedia
import learningtools.controls
import learningtools.media

/* The pictures of a film, or a word that there are none. */
Item {
    id: view

    required property CustomVideoPlayer player

    Component.onCompleted: player.videoSink = screen.videoSink

    VideoOutput {
        id: screen

        visible: !word.visible // the last picture may be as bright as the word
        anchors.fill: parent
    }
    Label {
        id: word

        visible: view.player.state === "playbackError"
        text: Look.text("영상을 볼 수 없어요.", "The film can’t be played.")
        color: "#FFFFFF"
        fontSize: 24
        bold: true
        anchors.centerIn: parent
    }
}
