import QtQuick
import QtQuick.Window
import learningtools.controls
import learningtools.shell

Window {
    id: window

    required property Start start

    title: "학습툴"
    width: 1280
    height: 752
    visible: true
    color: Look.sky

    Item {
        width: 1280
        height: 752
        scale: Math.min(window.width / width, window.height / height)
        anchors.centerIn: parent

        Picture {
            // it comes first of all that is fetched after the login
            file: window.start.isLoggedIn ? "images/main/intro/{level}/introbg_v1.png" : ""
            waitSeconds: 300
            anchors.fill: parent
        }
        Rectangle {
            x: 80
            y: 140
            width: 520
            height: 360
            radius: Look.sheetRadius
            color: Look.paper
            border { width: 1.5; color: Look.line }

            Column {
                anchors.centerIn: parent
                spacing: 20

                Label {
                    visible: window.start.isLoggedIn
                    text: window.start.academyName
                    color: Look.softInk
                    fontSize: 24
                    anchors.horizontalCenter: parent.horizontalCenter
                }
                Label {
                    visible: window.start.isLoggedIn
                    text: window.start.userName
                    fontSize: 58
                    bold: true
                    anchors.horizontalCenter: parent.horizontalCenter
                }
                Label {
                    visible: window.start.isLoggedIn
                    text: window.start.points
                    fontSize: 32
                    anchors.horizontalCenter: parent.horizontalCenter
                }
                Rectangle {
                    visible: window.start.isLoggedIn
                    width: 360
                    height: 16
                    radius: 8
                    color: Look.line
                    anchors.horizontalCenter: parent.horizontalCenter

                    Rectangle {
                        width: Math.max(height, parent.width * window.start.progress)
                        height: parent.height
                        radius: 8
                        color: Look.frame
                    }
                }
                Label {
                    text: window.start.status
                    color: Look.softInk
                    anchors.horizontalCenter: parent.horizontalCenter
                }
            }
        }
    }
}
