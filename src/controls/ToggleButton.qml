import QtQuick
import learningtools.controls

/* A box to tick, with its label beside it. The click comes after the tick. */
Item {
    id: toggle

    property alias select: logic.selected
    property alias label: caption.text
    property alias labelColor: caption.color
    /* "left", "center" or "right" */
    property string textAlign: "center"
    /* as Picture.file */
    property string upImage: "images/common/check_box_off.png"
    property string downImage: "images/common/check_box_on.png"
    property string selectImage: "images/common/check_box_on.png"
    /* without one a disabled box is pale */
    property string disbleImage

    signal clicked()

    implicitWidth: iToggle.width + (label ? caption.implicitWidth + 8 : 0)
    implicitHeight: 28

    ImageButtonExLabelLogic {
        id: logic

        toggleEnabled: true
        enabled: toggle.enabled
    }
    BitmapImageLoader {
        id: iToggle

        imagePath: !toggle.enabled && toggle.disbleImage ? toggle.disbleImage
            : logic.state === "down" ? toggle.downImage
            : toggle.select ? toggle.selectImage : toggle.upImage
        opacity: toggle.enabled || toggle.disbleImage ? 1 : 0.4
        width: height
        height: parent.height
    }
    Label {
        id: caption

        fontSize: 18
        horizontalAlignment: ({left: Text.AlignLeft, right: Text.AlignRight})[toggle.textAlign] ?? Text.AlignHCenter
        anchors { fill: parent; leftMargin: iToggle.width + 8 }
    }
    TouchArea {
        logic: logic
        anchors.fill: parent
        onTapped: toggle.clicked()
    }
}
