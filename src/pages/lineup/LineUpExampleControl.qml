pragma ComponentBehavior: Bound

import QtQuick
import learningtools.controls
import learningtools.pages.lineup
import learningtools.study

/* The sentences that may stand in an open blank. */
Rectangle {
    id: control

    required property SentenceEntity blank
    required property ListeningLineUpPage page

    height: rows.height + 16
    radius: 10
    color: Look.mist
    border { width: Look.outline; color: Look.line }

    Column {
        id: rows

        spacing: 4
        x: 10
        y: 8
        width: parent.width - 20

        Repeater {
            model: control.blank.examples

            NumberedSentence {
                required property string modelData
                required property int index

                objectName: "example" + (index + 1)
                number: index + 1
                text: modelData
                selected: index === control.blank.selected
                width: rows.width
                onChosen: control.page.choose(index)
            }
        }
    }
}
