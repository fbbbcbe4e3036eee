import QtQuick
import learningtools.controls

/* One of the answers to a question: a tile with its number at the left. */
TileButton {
    id: tile

    readonly property bool answers: true
    property alias number: numberLabel.text
    property alias answer: label.text
    property alias answerSize: label.fontSize
    /* a sentence begins behind the number, a word stands in the middle */
    property bool isSentence: false

    /* of a tile that is as wide as its answer */
    implicitWidth: label.implicitWidth + 120
    implicitHeight: 54

    Item {
        y: tile.sunk
        width: parent.width
        height: parent.height - tile.lip

        Rectangle {
            id: chip

            color: tile.enabled ? Look.tint : tile.isFlat ? Look.off : Look.offLip
            radius: 8
            x: 8
            width: height
            height: Math.min(parent.height - 14, 36)
            anchors.verticalCenter: parent.verticalCenter

            Label {
                id: numberLabel

                color: tile.enabled ? Look.frame : Look.offText
                bold: true
                fontSize: Math.round(parent.height * 0.6)
                horizontalAlignment: Text.AlignHCenter
                anchors.fill: parent
            }
        }
        Label {
            id: label

            readonly property real start: chip.x + chip.width + 16
            readonly property real room: parent.width - start - 12

            color: tile.contentColour
            fontSize: 24
            wrapMode: tile.isSentence ? Text.WordWrap : Text.NoWrap // the end may tell it from the others
            x: tile.isSentence ? start : Math.max(start, (parent.width - width) / 2)
            y: tile.isSentence ? 3 : 0
            width: tile.isSentence ? room : Math.min(implicitWidth, room)
            height: parent.height - 2 * y
        }
    }
}
