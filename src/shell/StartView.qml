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
    color: "#D3EFF1"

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
            radius: 22
            color: "#FFFFFF"
            border { width: 1.5; color: Look.line }

            Column {
                anchors.centerIn: parent
                spacing: 20

                Text {
                    visible: window.start.isLoggedIn
                    text: window.start.academyName
                    textFormat: Text.PlainText
                    color: Look.softInk
                    font { family: "NanumGothic"; pixelSize: 24 }
                    anchors.horizontalCenter: parent.horizontalCenter
                }
                Text {
                    visible: window.start.isLoggedIn
                    text: window.start.userName
                    textFormat: Text.PlainText
                    color: Look.ink
                    font { family: "NanumGothic"; pixelSize: 58; bold: true }
                    anchors.horizontalCenter: parent.horizontalCenter
                }
                Text {
                    visible: window.start.isLoggedIn
                    text: window.start.points.toLocaleString(Qt.locale("ko_KR"), "f", 0) + " 포인트"
                    color: Look.ink
                    font { family: "NanumGothic"; pixelSize: 32 }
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
                Text {
                    text: window.start.problem || (!window.start.isLoggedIn ? "학원에 연결하고 있어요"
                        : window.start.isReady ? "준비가 끝났어요" : "학습 자료를 받고 있어요")
                    textFormat: Text.PlainText
                    color: Look.softInk
                    font { family: "NanumGothic"; pixelSize: 20 }
                    anchors.horizontalCenter: parent.horizontalCenter
                }
            }
        }
    }
}
