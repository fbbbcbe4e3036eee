pragma ComponentBehavior: Bound

import QtQuick
import learningtools.controls

/* How loud the microphone hears the learner. */
Rectangle {
    id: gauge

    property alias value: level.value

    width: 46
    height: 108
    radius: 12

    Column {
        spacing: 2.5
        x: 8
        y: 7.5

        Repeater {
            model: 12

            Rectangle { width: 30; height: 5.5; radius: 2.5; color: Look.line; opacity: 0.7 }
        }
    }
    ImageVGaugebar {
        id: level

        objectName: "ivgMicVolume"
        gaugeImage: "qrc:/qt/qml/learningtools/panels/level.svg"
        maxValue: 2
        width: 30
        height: 96
        x: 8
        y: 6
    }
}
