import QtQuick
import learningtools.controls

/* With a picture that gets shorter. */
VariableCountDownSimple2Skin {
    id: skin

    Item {
        clip: true
        x: 40
        width: skin.countDown.progressWidth
        height: progress.implicitHeight
        anchors.verticalCenter: parent.verticalCenter

        BitmapImageLoader {
            id: progress

            objectName: "imgProgress"
            imagePath: skin.countDown.progressImgPath
            onImplicitWidthChanged: skin.countDown.pictureWidth = implicitWidth
        }
    }
}
