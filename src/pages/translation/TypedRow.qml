pragma ComponentBehavior: Bound

import QtQuick
import learningtools.controls
import learningtools.pages.translation

/* A sentence that is done: in English, its translation, and what the learner typed. */
Item {
    id: row

    required property Sentence modelData
    property int size: 17

    objectName: "passed"
    visible: modelData.isListed
    width: parent?.width ?? 0
    height: texts.height

    Label { text: "▶"; color: "#F99A2A"; fontSize: 18; x: 31; height: 21 }
    Column {
        id: texts

        spacing: 4
        x: 67
        width: row.width - x - 12

        Repeater {
            model: [["원문", row.modelData.english, Look.ink], ["해석", row.modelData.korean, Look.ink],
                ["학생", row.modelData.typed, Look.chosenEdge]]

            Item {
                id: line

                required property int index
                required property var modelData

                width: texts.width
                height: text.height

                Label { text: line.modelData[0]; fontSize: 15; bold: true; color: Look.softInk; height: 21 }
                Label {
                    id: text

                    text: line.modelData[1]
                    color: line.modelData[2]
                    bold: line.index === 0
                    fontSize: row.size
                    wrapMode: Text.Wrap
                    x: 50
                    width: parent.width - x
                }
            }
        }
    }
}
