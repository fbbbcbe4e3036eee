import QtQuick
import QtQuick.Window
import learningtools.shell

Window {
    id: window

    required property Start start
    readonly property real scale: Math.min(width / 1280, height / 752)

    title: "학습툴"
    width: 1280
    height: 752
    visible: true
    color: "#D3EFF1"

    Item {
        width: 1280
        height: 752
        scale: window.scale
        anchors.centerIn: parent

        Rectangle {
            width: 560
            height: 320
            radius: 22
            color: "#FFFFFF"
            border { width: 1.5; color: "#BFDADD" }
            anchors.centerIn: parent

            Column {
                anchors.centerIn: parent
                spacing: 20

                Text {
                    visible: window.start.isLoggedIn
                    text: window.start.academyName
                    textFormat: Text.PlainText
                    color: "#4C6672"
                    font { family: "NanumGothic"; pixelSize: 24 }
                    anchors.horizontalCenter: parent.horizontalCenter
                }
                Text {
                    text: window.start.isLoggedIn ? window.start.userName
                        : window.start.problem || "학원에 연결하고 있어요"
                    textFormat: Text.PlainText
                    color: "#133341"
                    font { family: "NanumGothic"; pixelSize: window.start.isLoggedIn ? 58 : 24; bold: true }
                    anchors.horizontalCenter: parent.horizontalCenter
                }
                Text {
                    visible: window.start.isLoggedIn
                    text: window.start.points.toLocaleString(Qt.locale("ko_KR"), "f", 0) + " 포인트"
                    color: "#133341"
                    font { family: "NanumGothic"; pixelSize: 32 }
                    anchors.horizontalCenter: parent.horizontalCenter
                }
            }
        }
    }
}
