import QtQuick
import learningtools.controls

/* A box to tick, with its label beside it. The click comes after the tick. */
Item {
    id: toggle

    property alias select: logic.selected
    property alias label: caption.text
    /* "left", "center" or "right" */
    property string textAlign: "center"
    /* as Picture.file */
    property string upImage: "images/common/check_box_off.png"
    property string downImage: "images/common/check_box_on.png"
    property string selectImage: "images/common/check_box_on.png"
    property string disbleImage: "images/common/check_box_dis.png"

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

        imagePath: ({selected: toggle.selectImage, down: toggle.downImage, disabled: toggle.disbleImage})[logic.state]
            ?? toggle.upImage
        width: height
        height: parent.height
    }
    Text {
        id: caption

        textFormat: Text.PlainText
        color: Look.ink
        font { family: "NanumGothic"; pixelSize: 18 }
        fontSizeMode: Text.HorizontalFit
        minimumPixelSize: 13
        elide: Text.ElideRight
        horizontalAlignment: ({left: Text.AlignLeft, right: Text.AlignRight})[toggle.textAlign] ?? Text.AlignHCenter
        verticalAlignment: Text.AlignVCenter
        anchors { fill: parent; leftMargin: iToggle.width + 8 }
    }
    TouchArea {
        logic: logic
        onClicked: toggle.clicked()
    }
}
