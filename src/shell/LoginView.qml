import QtQuick
import QtQuick.Window

Window {
    visible: true
    width: 1280
    height: 752
    Text { text: "안녕하세요"; font.family: "NanumGothic"; font.pixelSize: 48; anchors.centerIn: parent }
}
