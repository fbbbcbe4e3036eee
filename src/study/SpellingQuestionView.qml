pragma ComponentBehavior: Bound

import QtQuick
import learningtools.controls
import learningtools.study

/* A word with blanks above the letters that may fill them. */
Column {
    id: view

    readonly property bool answers: true
    required property SpellingQuestion question
    property alias fontSize: lblQuestion.fontSize

    spacing: 28

    Label {
        id: lblQuestion

        objectName: "lblQuestion"
        text: view.question.question
        fontSize: 48
        bold: true
        /* so that blanks can be counted */
        font.letterSpacing: 4
        horizontalAlignment: Text.AlignHCenter
        width: parent.width
    }
    Row {
        spacing: 12
        anchors.horizontalCenter: parent.horizontalCenter

        Repeater {
            model: view.question.letters

            TileButton {
                required property SpellingLetter modelData

                objectName: "letter"
                text: modelData.text
                fontSize: 30
                width: 62
                height: 52
                opacity: modelData.isUsed ? 0 : 1
                enabled: !modelData.isUsed
                onClicked: view.question.choose(modelData)
            }
        }
    }
}
