import QtQuick
import learningtools.controls

/* What is dragged along a slider: a picture, or a round tile until there is one. */
Item {
    id: thumb

    /* as Picture.file */
    property alias imagePath: picture.imagePath
    /* any other picture in its place */
    property alias imageSource: picture.imageSource
    /* stands above the thumb unless it is empty */
    property string tip

    width: 30
    height: 32

    Rectangle {
        visible: picture.status !== Image.Ready
        radius: 15
        color: thumb.enabled ? Look.goLip : Look.offLip
        anchors { fill: parent; topMargin: 2 }
    }
    Rectangle {
        visible: picture.status !== Image.Ready
        radius: 15
        color: thumb.enabled ? Look.go : Look.off
        anchors { fill: parent; bottomMargin: 2 }
    }
    BitmapImageLoader {
        id: picture

        fillMode: Image.PreserveAspectFit
        anchors.fill: parent
    }
    Rectangle {
        visible: thumb.tip !== ""
        width: Math.max(40, number.implicitWidth + 16)
        height: 24
        radius: 8
        color: Look.slate
        /* clear of the finger, 34 above the slider */
        y: -34 - thumb.y
        anchors.horizontalCenter: parent.horizontalCenter

        Label {
            id: number

            text: thumb.tip
            color: "#FFFFFF"
            fontSize: 15
            bold: true
            anchors.centerIn: parent
        }
    }
}
