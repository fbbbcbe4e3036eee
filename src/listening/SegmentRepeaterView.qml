import QtQuick
import learningtools.controls
import learningtools.listening

/* The wave of a stretch of sound, on which the learner marks what he wants to hear again and again. */
Rectangle {
    id: view

    required property SegmentRepeater repeater

    radius: Look.tileRadius
    color: Look.slate
    implicitWidth: wave.implicitWidth
    implicitHeight: wave.implicitHeight

    Rectangle {
        objectName: "rtSeg"
        radius: view.radius
        color: Qt.alpha(Look.go, 0.35)
        x: view.repeater.markStart
        width: view.repeater.markWidth
        height: parent.height
    }
    SegmentWave {
        id: wave

        objectName: "gSoundGraph"
        repeater: view.repeater

        TapHandler {
            /* no list scrolls away with it */
            gesturePolicy: TapHandler.WithinBounds
            grabPermissions: PointerHandler.TakeOverForbidden
            onPressedChanged: {
                if (pressed)
                    view.repeater.press(point.position.x)
                else
                    view.repeater.release()
            }
            onPointChanged: if (pressed) view.repeater.move(point.position.x)
        }
    }
    Rectangle {
        objectName: "grpClickWarning"
        visible: view.repeater.isReady && view.repeater.needsHint
        radius: height / 2
        width: hint.width + 32
        height: 28
        anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: 3 }

        Label {
            id: hint

            text: Look.text("다시 듣고 싶은 부분을 끌어서 표시해요.", "Drag over the part you want to repeat.")
            fontSize: 14
            bold: true
            anchors.centerIn: parent
        }
    }
}
