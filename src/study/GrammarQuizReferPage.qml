import QtQuick
import learningtools.controls

/* The picture that explains the unit's grammar, in its own size or twice as large. */
InitialFadeScrollerSkin {
    id: view

    /* as Picture.file */
    property alias imgPath: imgGrammar.file
    property bool isImgExRedCheck: false
    readonly property int scaling: isImgExRedCheck ? 2 : 1

    contentWidth: isImgExRedCheck ? Math.max(imgGrammar.width, width) : width
    contentHeight: Math.max(590, imgGrammar.implicitHeight) * scaling
    onScalingChanged: {
        contentX = 0
        contentY = 0
    }

    Picture {
        id: imgGrammar

        objectName: "imgGrammar"
        x: view.isImgExRedCheck ? 0 : (view.width - width) / 2
        width: implicitWidth * view.scaling
        height: implicitHeight * view.scaling
    }
}
