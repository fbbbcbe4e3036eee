import QtQuick
import QtQuick.Templates as T
import learningtools.controls

/*
    A scroll bar that shows itself for its first second, whether or not there is more to see, and then goes for good. One
    that stays is there as long as something is out of sight.
*/
T.ScrollBar {
    id: bar

    /* how faint it gets before it goes */
    property real faintest: 0
    property bool stays: false

    visible: !stays || size < 1
    policy: T.ScrollBar.AlwaysOn
    /* fingers move the page itself */
    interactive: Machine.hasPointer
    minimumSize: 0.1
    padding: 3
    implicitWidth: 12
    implicitHeight: 12
    background: Item {
        Rectangle {
            radius: 3
            color: Look.line
            opacity: 0.5
            anchors { fill: parent; margins: bar.padding; rightMargin: bar.rightPadding }
        }
    }
    contentItem: Rectangle {
        radius: 3
        color: Look.frame
        opacity: 0.65
    }

    SequentialAnimation {
        running: !bar.stays
        onFinished: bar.visible = false

        PauseAnimation { duration: 1000 }
        NumberAnimation { target: bar; property: "opacity"; to: bar.faintest; duration: 800; easing.type: Easing.InOutSine }
    }
}
