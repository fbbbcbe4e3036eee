pragma ComponentBehavior: Bound

import QtQuick
import learningtools.controls
import learningtools.pages.speaking

/* How well a paragraph was read, and how many of its words have each level. */
Rectangle {
    id: result

    required property SpeakParagraphMobilePage page
    /* none before the start */
    readonly property SpeakParagraphMobileData paragraph: page.paragraph

    width: 890
    height: 121
    radius: 14
    color: Look.mist
    border { width: Look.outline; color: Look.line }

    LevelMark {
        objectName: "imgResultLarge"
        level: result.paragraph?.level ?? -1
        hasText: true
        text: result.page.levelNames[level] ?? ""
        size: 19
        x: 24
        anchors.verticalCenter: parent.verticalCenter
    }
    Rectangle {
        color: Look.line
        x: 236
        y: 20
        width: Look.outline
        height: 81
    }
    Repeater {
        model: ["#ef4d15", "#f19170", "#00bff3", "#53749b", "#003471"]

        Item {
            id: level

            required property int index
            required property color modelData

            x: 256 + 125 * (4 - index)
            width: 122
            height: parent.height

            Rectangle {
                radius: 5
                color: level.modelData
                y: 16
                width: 18
                height: 18

                Rectangle { // as below the words
                    visible: level.index < 2
                    radius: 1.3
                    color: level.modelData
                    y: 21
                    width: parent.width
                    height: 2.6
                }
            }
            Label {
                text: result.page.levelNames[level.index]
                fontSize: 15
                bold: true
                x: 25
                y: 14
                width: parent.width - x
                height: 22
            }
            Repeater {
                model: [[result.paragraph?.wordCounts[level.index] ?? 0, "words"],
                    [result.paragraph?.wordPercents[level.index] ?? 0, "%"]]

                Row {
                    id: figure

                    required property int index
                    required property var modelData

                    spacing: 7
                    y: 45 + 32 * index

                    Label { text: figure.modelData[0]; fontSize: 24; bold: true }
                    Label {
                        text: figure.modelData[1]
                        color: Look.softInk
                        anchors.verticalCenter: parent.verticalCenter
                    }
                }
            }
        }
    }
}
