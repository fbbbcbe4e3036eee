import QtQuick
import learningtools.controls

/*
    The button of every screen: a text on a picture that follows the button's state. It serves as push button, toggle
    and tick box. Give it a size; its pictures may come later. All are held loaded, so a press shows in the next frame.
*/
Item {
    id: button

    /* as Picture.file; a state without a picture shows that of "up" */
    property alias imageUp: up.imagePath
    property alias imageOver: over.imagePath
    property alias imageDown: down.imagePath
    property alias imageDisabled: disabled.imagePath
    /* any other picture in its place */
    property alias imageUpSource: up.imageSource
    property alias imageOverSource: over.imageSource
    property alias imageDownSource: down.imageSource
    property alias imageDisabledSource: disabled.imageSource

    /* A text that is too long gets smaller, down to 13, and then ends in an ellipsis. */
    property alias text: label.text
    property alias color: label.color
    property alias horizontalAlignment: label.horizontalAlignment
    property string fontFamily: Look.fontFamily
    property int fontSize: 18
    property bool bold: true
    /* one line, whatever the height, with room on both sides */
    property bool singleLineMode: false
    /* room that the text leaves to a mark in the picture's right corner */
    property int cornerMark: 0
    property alias expectedWidth: label.expectedWidth
    property alias expectedHeight: label.expectedHeight

    /* turned over by every release, before the click is told */
    property alias selected: logic.selected
    property alias toggleEnabled: logic.toggleEnabled
    property bool isUseHandCursor: true
    /* how far a tile without pictures has sunk, and the text with it */
    property int sunk: 0

    readonly property BitmapImageLoader shownPicture: {
        const own = {over: over, down: down, selected: down, disabled: disabled}[state] ?? up
        return own.status === Image.Ready ? own : up
    }

    signal clicked()
    signal pressed()
    signal released()
    signal entered()
    signal exited()

    /* after a change of the text, before its expected size is read */
    function previewMeasure() { label.previewMeasure() }

    state: logic.state
    implicitWidth: up.implicitWidth || label.implicitWidth
    implicitHeight: up.implicitHeight || label.implicitHeight

    ImageButtonExLabelLogic {
        id: logic

        enabled: button.enabled
    }

    BitmapImageLoader { id: up; visible: false }
    BitmapImageLoader { id: over; visible: false }
    BitmapImageLoader { id: down; visible: false }
    BitmapImageLoader { id: disabled; visible: false }
    Image {
        source: button.shownPicture.source
        anchors.fill: parent
    }

    PreviewSizeLabel {
        id: label

        /* on the face of the tile, which sinks when it is pressed; a text without a tile has the whole button */
        readonly property bool hasTile: button.shownPicture.status === Image.Ready
        readonly property int sunk: button.shownPicture === down ? 3 : 0

        font {
            family: button.fontFamily
            bold: button.bold
            pixelSize: button.singleLineMode
                ? logic.sizeOnOneLine(text, Qt.font({
                    family: button.fontFamily, bold: button.bold, pixelSize: button.fontSize
                }), button.width)
                : button.fontSize
        }
        measuresLines: false
        fontSizeMode: button.singleLineMode ? Text.FixedSize : Text.Fit
        wrapMode: button.singleLineMode ? Text.NoWrap : Text.WordWrap
        elide: Text.ElideRight
        horizontalAlignment: Text.AlignHCenter
        anchors {
            fill: parent
            topMargin: hasTile ? 2 + sunk : button.sunk
            bottomMargin: hasTile ? 6 - sunk : -button.sunk
            leftMargin: hasTile ? 6 : 0
            rightMargin: (hasTile ? 6 : 0) + button.cornerMark
        }
    }

    TouchArea {
        logic: logic
        anchors.fill: parent
        showsHand: button.isUseHandCursor && logic.state === "over"
        onPressed: button.pressed()
        onTapped: {
            button.released()
            button.clicked()
        }
        onEntered: button.entered()
        onExited: button.exited()
    }
}
