import QtQuick
import learningtools.controls
import learningtools.popups

/* The time that is left, on its background. */
Item {
    id: skin

    required property VariableCountDown countDown

    implicitWidth: background.implicitWidth || 141
    implicitHeight: background.implicitHeight || 40

    Rectangle {
        color: Look.slate
        radius: height / 2
        anchors.fill: parent
    }
    BitmapImageLoader {
        id: background

        objectName: "imgBackground"
        imagePath: skin.countDown.backGroundImgPath
        anchors.fill: parent
    }
    Label {
        objectName: "lblCountDown"
        text: skin.countDown.text
        fontSize: text === "∞" ? 30 : 22
        bold: true
        color: "white"
        horizontalAlignment: Text.AlignHCenter
        width: 40
        height: parent.height
        anchors { right: parent.right; rightMargin: 4 }
    }
}
