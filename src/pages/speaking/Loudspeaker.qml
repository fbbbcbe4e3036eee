pragma ComponentBehavior: Bound

import QtQuick
import learningtools.controls

/* Stands beside what is heard. Waves leave it meanwhile. */
Rectangle {
    id: speaker

    property bool isPlaying: false

    width: 46
    height: 68
    radius: 10
    color: Look.frame

    Repeater {
        model: [{ size: 12, y: 16 }, { size: 30, y: 43 }]

        Rectangle {
            required property var modelData

            width: modelData.size
            height: width
            radius: width / 2
            color: Look.paper
            opacity: 0.85
            x: (parent.width - width) / 2
            y: modelData.y - height / 2
        }
    }
    Rectangle {
        width: 12
        height: 12
        radius: 6
        color: Look.frame
        x: 17
        y: 37
    }
    Repeater {
        model: 2

        Icon {
            required property int index

            visible: speaker.isPlaying
            name: "waves"
            color: Look.frame
            size: 40
            mirror: index === 1
            x: index === 0 ? -size - 2 : speaker.width + 2
            anchors.verticalCenter: parent.verticalCenter

            SequentialAnimation on opacity {
                running: speaker.isPlaying
                loops: Animation.Infinite

                NumberAnimation { from: 0.2; to: 1; duration: 350 }
                NumberAnimation { to: 0.2; duration: 350 }
            }
        }
    }
}
