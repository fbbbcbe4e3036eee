pragma ComponentBehavior: Bound

import QtQuick
import learningtools.controls

/* A text that wraps at its width, word by word, and grows with its rows. */
Item {
    id: label

    property alias text: logic.text
    property font font
    property alias lineSpacing: logic.lineSpacing
    property color color: Look.ink
    property alias background: background.color

    implicitWidth: 400
    implicitHeight: logic.height
    font { family: Look.fontFamily; pixelSize: 20 }

    SentenceLabelLogic {
        id: logic

        width: label.width
        font: label.font
    }
    Rectangle {
        id: background

        color: "transparent"
        anchors.fill: parent
    }
    Repeater {
        model: logic.words

        PreviewSizeLabel {
            required property var modelData
            readonly property bool isTooLong: implicitWidth > label.width + 2

            text: modelData.text
            x: modelData.place.x
            y: modelData.place.y
            /* a word longer than a whole row gets smaller and ends in an ellipsis */
            width: isTooLong ? label.width : implicitWidth
            fontSizeMode: isTooLong ? Text.HorizontalFit : Text.FixedSize
            wrapMode: Text.NoWrap
            elide: Text.ElideRight
            color: label.color
            font: label.font
        }
    }
}
