import QtQuick
import learningtools.controls

/*
    Every text on the screen. In a room too small for it, it gets smaller, down to 13, and then ends in an ellipsis. Long
    texts set a wrapMode; they are fitted to a height only if they have one.
*/
Text {
    id: label

    property alias fontSize: label.font.pixelSize
    property alias bold: label.font.bold

    textFormat: Text.PlainText
    color: Look.ink
    font { family: Look.fontFamily; pixelSize: 20 }
    fontSizeMode: wrapMode === Text.NoWrap ? Text.HorizontalFit : Text.VerticalFit
    minimumPixelSize: 13
    elide: Text.ElideRight
    verticalAlignment: Text.AlignVCenter
}
