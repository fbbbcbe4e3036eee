import QtQuick
import learningtools.controls

/* A picture that says when it is still on its way and when it can't be shown. The application never reaches it. */
Item {
    id: skin

    property alias file: picture.file
    property alias backgroundColor: background.color
    property alias backgroundAlpha: background.opacity

    opacity: enabled ? 1 : 0.5
    implicitWidth: picture.implicitWidth || 48
    implicitHeight: picture.implicitHeight || 48

    Rectangle {
        id: background

        color: "transparent"
        anchors.fill: parent
    }
    Picture {
        id: picture

        fillMode: Image.PreserveAspectFit
        anchors.fill: parent
    }
    Row {
        visible: picture.file && picture.status === Image.Null
        spacing: 4
        anchors.centerIn: parent

        Repeater {
            model: 3

            Rectangle {
                id: dot

                required property int index

                width: 8
                height: 8
                radius: 4
                color: Look.softInk

                SequentialAnimation on opacity {
                    loops: Animation.Infinite
                    running: dot.visible

                    PauseAnimation { duration: dot.index * 200 }
                    NumberAnimation { to: 0.2; duration: 300 }
                    NumberAnimation { to: 1; duration: 300 }
                    PauseAnimation { duration: (2 - dot.index) * 200 }
                }
            }
        }
    }
    Rectangle {
        visible: picture.status === Image.Error
        width: 32
        height: 32
        radius: 6
        color: "#FFFFFF"
        border { width: 3; color: Look.softInk }
        anchors.centerIn: parent

        Repeater {
            model: [45, -45]

            Rectangle {
                required property int modelData

                width: 20
                height: 3
                radius: 1.5
                color: Look.softInk
                rotation: modelData
                anchors.centerIn: parent
            }
        }
    }
}
