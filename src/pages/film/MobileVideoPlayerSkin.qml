import QtQuick
import learningtools.controls
import learningtools.pages.film

/*
    The lecture above its control bar. Alone on the screen it takes all of it. There a tap brings the bar or takes it away,
    and the end brings it, too.
*/
Rectangle {
    id: skin

    required property FlashMediaPage page
    readonly property bool isFullScreen: page.isFullScreen

    color: Look.slate
    onIsFullScreenChanged: playerControls.visible = !isFullScreen

    Connections {
        target: skin.page as QtObject

        function onEnded() { playerControls.visible = true }
    }

    VideoScreen {
        readonly property bool opens: true

        objectName: "videoDisplay"
        player: skin.page.player
        anchors {
            fill: parent
            margins: skin.isFullScreen ? 0 : 8
            bottomMargin: skin.isFullScreen ? 0 : playerControls.height
        }

        TapHandler {
            enabled: skin.isFullScreen
            onTapped: playerControls.visible = !playerControls.visible
        }
    }
    Rectangle {
        id: playerControls

        objectName: "playerControls"
        color: Look.slate
        radius: skin.radius
        height: 54
        anchors { left: parent.left; right: parent.right; bottom: parent.bottom }

        TapHandler { gesturePolicy: TapHandler.WithinBounds } // a miss doesn't take the bar away
        VideoButton {
            id: playPause

            objectName: "playPauseButton"
            icon: skin.page.player.isPlay ? "pause" : "play"
            anchors { left: parent.left; leftMargin: 12; verticalCenter: parent.verticalCenter }
            onClicked: skin.page.player.playPause()
        }
        VideoProgress {
            id: scrubBar

            player: skin.page.player
            anchors {
                left: playPause.right; leftMargin: 16; right: time.left; rightMargin: 16; top: parent.top; bottom: parent.bottom
            }
        }
        Label {
            id: time

            text: scrubBar.hasFilm ? skin.page.player.timeText.split(" //")[0] : ""
            color: "#FFFFFF"
            fontSize: 14
            width: 180
            horizontalAlignment: Text.AlignHCenter
            anchors { right: speaker.left; rightMargin: 8; verticalCenter: parent.verticalCenter }
        }
        Icon {
            id: speaker

            name: "speaker"
            color: "#FFFFFF"
            anchors { right: volumeBar.left; rightMargin: 4; verticalCenter: parent.verticalCenter }
        }
        HSliderExtention {
            id: volumeBar

            objectName: "volumeBar"
            value: 100 * skin.page.player.volume
            width: 120
            anchors { right: fullScreenButton2.left; rightMargin: 12; verticalCenter: parent.verticalCenter }
            onMoved: skin.page.player.volume = value / 100
        }
        VideoButton {
            id: fullScreenButton2

            objectName: "fullScreenButton2"
            icon: skin.isFullScreen ? "narrow" : "widen"
            anchors { right: parent.right; rightMargin: 12; verticalCenter: parent.verticalCenter }
            onClicked: skin.page.toggleFullScreen()
        }
    }
}
