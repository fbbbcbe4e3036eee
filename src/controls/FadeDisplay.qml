import QtQuick

/* A body that comes softly: it fades in, and may rise into its place meanwhile. */
Item {
    id: display

    property int duration: 500
    property real yFrom: 50
    property real yTo: 0

    signal fadeEndEvent()

    function fadeMoveStart(target: Item) {
        displayMove.target = target
        displayMove.restart()
    }
    function fadeStart(target: Item) {
        fadeEffect.target = target
        fadeEffect.restart()
    }

    ParallelAnimation {
        id: displayMove

        property Item target

        onFinished: display.fadeEndEvent()

        NumberAnimation { target: displayMove.target; property: "opacity"; from: 0; to: 1; duration: display.duration }
        NumberAnimation {
            target: displayMove.target
            property: "y"
            from: display.yFrom
            to: display.yTo
            duration: display.duration
            easing.type: Easing.OutCubic
        }
    }
    NumberAnimation {
        id: fadeEffect

        property: "opacity"
        from: 0
        to: 1
        duration: display.duration
        onFinished: display.fadeEndEvent()
    }
}
