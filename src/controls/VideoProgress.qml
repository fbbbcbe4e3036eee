import QtQuick
import QtQuick.Templates as T
import learningtools.controls
import learningtools.media

/* How much of a film has been played. Where it is pressed or dragged to, the film goes on. */
T.Slider {
    id: progress

    required property CustomVideoPlayer player
    /* until a film has begun, the player still tells of the one before */
    readonly property bool hasFilm: player.state !== "playbackError" && player.state !== "loading"
    readonly property real shown: pressed ? visualPosition * 100 : hasFilm ? player.percent : 0

    enabled: hasFilm
    live: false
    to: 100
    value: player.percent
    onPressedChanged: if (!pressed) player.jumpTo(visualPosition)

    Rectangle {
        color: "#FFFFFF"
        opacity: 0.25
        height: 10
        radius: 5
        anchors { left: parent.left; right: parent.right; verticalCenter: parent.verticalCenter }
    }
    Rectangle {
        id: played

        color: Look.go
        width: Math.floor(parent.width * progress.shown / 100)
        height: 10
        radius: 5
        anchors.verticalCenter: parent.verticalCenter
    }
    Rectangle { // where a finger takes hold
        visible: progress.hasFilm
        color: "#FFFFFF"
        width: 16
        height: 16
        radius: 8
        anchors { horizontalCenter: played.right; verticalCenter: parent.verticalCenter }
    }
}
