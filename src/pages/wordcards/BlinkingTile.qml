import QtQuick
import learningtools.controls

/* The one thing to press next. It blinks when it comes. */
TileButton {
    id: tile

    readonly property bool answers: true

    kind: "go"
    onVisibleChanged: {
        blinking.stop()
        opacity = 1
        if (visible)
            blinking.start()
    }

    SequentialAnimation {
        id: blinking

        loops: 2

        NumberAnimation { target: tile; property: "opacity"; to: 0; duration: 600 }
        NumberAnimation { target: tile; property: "opacity"; to: 1; duration: 600 }
    }
}
