import QtQuick
import learningtools.controls

/* A typing area for single words: wrong letters stay, and each raises "spellWrong". */
TypingWordAreaLogic {
    property alias font: letters.font
    property alias color: letters.color
    property alias horizontalAlignment: letters.horizontalAlign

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
