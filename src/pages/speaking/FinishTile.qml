import QtQuick
import learningtools.controls
import learningtools.pages.speaking

/* Ends what the learner says. It blinks when he should be done. */
TileButton {
    id: tile

    required property Attempt attempt
    property bool isLate: false
    property bool answers: true

    enabled: attempt.isRecording
    kind: "go"
    icon: "check"
    text: Look.text("다 말했어요", "Done")
    fontSize: 24
    width: 230
    height: 64

    SequentialAnimation on opacity {
        running: tile.isLate && tile.attempt.isRecording
        loops: Animation.Infinite
        alwaysRunToEnd: true

        NumberAnimation { to: 0.35; duration: 400 }
        NumberAnimation { to: 1; duration: 400 }
    }
}
