import QtQuick
import learningtools.controls

/*
    A text of one style that knows its size before it is shown. Views that place words by hand measure each of them.
    Whoever changes text, font or width of a measured label calls previewMeasure() before he reads the size again.
*/
Label {
    id: label

    /* whether the size is that of the lines in this label's width, or of the text alone */
    property bool measuresLines: wrapMode !== Text.NoWrap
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
        width: label.measuresLines ? label.width : 0
    }
}
