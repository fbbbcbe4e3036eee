import QtQuick
import learningtools.controls

/*
    A text of one style that knows its size before it is shown. Views that place words by hand measure each of them.
    Whoever changes text, font or width of a measured label calls previewMeasure() before he reads the size again.
*/
Text {
    id: label

    property alias expectedWidth: logic.expectedWidth
    property alias expectedHeight: logic.expectedHeight

    function previewMeasure() { logic.previewMeasure() }

    textFormat: Text.PlainText
    wrapMode: Text.WordWrap
    verticalAlignment: Text.AlignVCenter
    color: Look.ink
    font { family: "NanumGothic"; pixelSize: 20 }

    PreviewSizeLabelLogic {
        id: logic

        text: label.text
        font: label.font
        width: label.width
    }
}
