import QtQuick
import learningtools.controls

/* The picture that explains the unit's grammar, in its own size or twice as large. */
InitialFadeScrollerSkin {
    id: view

    /* as Picture.file */
    property alias imgPath: imgGrammar.file
    property bool isImgExRedCheck: false
    readonly property int scaling: isImgExRedCheck ? 2 : 1
    /* lies over the picture, and grows with it */
    default property alias notes: sheet.data

    contentWidth: isImgExRedCheck ? Math.max(imgGrammar.width * scaling, width) : width
    contentHeight: sheet.height * scaling
    onScalingChanged: {
        contentX = 0
        contentY = 0
    }

    Item {
        id: sheet

        scale: view.scaling
        transformOrigin: Item.TopLeft
        x: view.isImgExRedCheck ? -imgGrammar.x * scale : (view.width - width) / 2
        width: Math.max(view.width, imgGrammar.width)
        height: Math.max(590, imgGrammar.height)

        Picture {
            id: imgGrammar

            objectName: "imgGrammar"
            x: (parent.width - width) / 2
        }
    }
}
