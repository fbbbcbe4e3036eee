import QtQuick
import learningtools.controls

/* Stands for tools that are still to come. */
Rectangle {
    required property QtObject panel

    width: 320
    height: 120
    radius: 16
    color: Look.paper

    Label {
        text: "준비 중입니다."
        fontSize: 20
        anchors.centerIn: parent
    }
}
