import QtQuick
import learningtools.controls
import learningtools.popups

Item {
    id: view

    required property SpeakLoading loading

    visible: loading.isRunning
    anchors.fill: parent

    Rectangle {
        objectName: "imgBack"
        color: Look.paper
        opacity: 0.85
        radius: Look.popupRadius
        width: frame.width + 64
        height: frame.height + 48
        anchors.centerIn: parent
    }
    BitmapImageLoader {
        id: frame

        objectName: "imgLoading"
        imagePath: view.loading.picture
        anchors.centerIn: parent
    }
}
