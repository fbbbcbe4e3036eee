import QtQuick
import learningtools.controls

/*
    Where the learner types a sentence or a word over its grey copy, or into its blanks. Set the options first, then
    `originalText`, then `blankRate` or `specificText`. Enter raises "finish" or "wrong" once everything is typed.
*/
TypingTextAreaLogic {
    property alias font: letters.font
    property alias color: letters.color
    property alias horizontalAlignment: letters.horizontalAlign
    /* of all lines, also of those out of sight */
    readonly property real textHeight: letters.textDisplay.implicitHeight

    implicitWidth: 476
    implicitHeight: 54
    textArea: letters.textDisplay

    TextAreaTransparentBgSkin {
        id: letters

        isEnglish: true
        focus: true
        roomBelow: 80 // a hint, or the next line
        /* two lines fit into the height, tails and all */
        paddingTop: -2
        anchors.fill: parent
    }
}
