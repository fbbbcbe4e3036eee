import QtQuick
import learningtools.controls

/*
    A text of one style that knows its size before it is shown. Views that place words by hand measure each of them.
    Whoever changes text, font or width of a measured label calls previewMeasure() before he reads the size again.
*/
Label {
    id: label

    property alias expectedWidth: logic.expectedWidth
    property alias expectedHeight: logic.expectedHeight

    function previewMeasure() { logic.previewMeasure() }

    wrapMode: Text.WordWrap
    /* it is shown as it was measured */
    fontSizeMode: Text.FixedSize
    elide: Text.ElideNone

    PreviewSizeLabelLogic {
        id: logic

        text: label.text
        font: label.font
        width: label.width
    }
}
