import QtQuick
import learningtools.controls

/*
    A button of any width on a strip of three pieces. Its text can be measured before it is shown, so that the owner can
    give it the width of its text. Whoever changes the pieces of the normal look calls displayUpdate(). The application
    never reaches it.
*/
RoundGroup {
    id: button

    /* as Picture.file */
    property string leftImage
    property string centerImage
    property string rightImage
    property string leftOverImage
    property string centerOverImage
    property string rightOverImage
    property string leftDownImage
    property string centerDownImage
    property string rightDownImage
    /* shows the normal look without being told */
    property bool autoImageBind: true
    /* whether the pointer becomes a hand over it */
    property bool buttonMode: true

    property alias buttonLabel: label.text
    property alias color: label.color
    property alias fontFamily: label.font.family
    property alias fontSize: label.fontSize
    readonly property real previewMeasureWidth: label.expectedWidth
    readonly property real previewMeasureHeight: label.expectedHeight

    signal clicked()

    function previewMeasure() { label.previewMeasure() }
    function displayUpdate() { show(leftImage, centerImage, rightImage) }
    function show(left: string, center: string, right: string) {
        strip.leftImg = left
        strip.centerImg = center
        strip.rightImg = right
        strip.imgLoader(() => button.roundPainter = strip)
    }

    implicitWidth: label.implicitWidth + 32
    implicitHeight: 44
    Component.onCompleted: if (autoImageBind) displayUpdate()

    RoundRectangleImgPainter {
        id: strip

        drawType: "imgCut3"
    }
    PreviewSizeLabel {
        id: label

        bold: true
        fontSizeMode: Text.HorizontalFit
        wrapMode: Text.NoWrap
        elide: Text.ElideRight
        horizontalAlignment: Text.AlignHCenter
        anchors {
            fill: parent
            topMargin: logic.state === "down" ? 3 : 0
            bottomMargin: logic.state === "down" ? 1 : 4
            leftMargin: 8
            rightMargin: 8
        }
    }
    ImageButtonExLabelLogic {
        id: logic

        enabled: button.enabled
        onStateChanged: {
            if (state === "over")
                button.show(button.leftOverImage, button.centerOverImage, button.rightOverImage)
            else if (state === "down")
                button.show(button.leftDownImage, button.centerDownImage, button.rightDownImage)
            else
                button.displayUpdate()
        }
    }
    TouchArea {
        logic: logic
        anchors.fill: parent
        showsHand: button.buttonMode
        onTapped: button.clicked()
    }
}
