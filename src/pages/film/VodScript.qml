pragma ComponentBehavior: Bound

import QtQuick
import learningtools.controls
import learningtools.pages.film

/* All sentences of a film. They move past the one at hand, which stays in its place. */
Sheet {
    id: script

    required property VodListeningVDPage page
    readonly property int place: 200

    color: Look.mist

    Item {
        clip: true
        anchors { fill: parent; margins: 2 }

        Column {
            id: column

            y: script.place - (rows.count > 0 ? rows.itemAt(script.page.sentence)?.y ?? 0 : 0)

            Repeater {
                id: rows

                model: script.page.firstTexts.length

                Item {
                    id: row

                    required property int index
                    readonly property bool isCurrent: index === script.page.sentence
                    readonly property bool isPassed: index < script.page.sentence
                    readonly property bool isWhole: column.y + y >= 0 && column.y + y + height <= column.parent.height

                    opacity: isWhole ? 1 : 0
                    width: script.width
                    height: isCurrent ? current.height : texts.height + 20

                    Rectangle {
                        visible: !row.isCurrent
                        color: row.isPassed ? "#F99A2A" : "#B4B8D4"
                        x: 44
                        y: 17
                        width: 12
                        height: 12
                        radius: 6
                    }
                    Column {
                        id: texts

                        visible: !row.isCurrent
                        x: 88
                        y: 9
                        width: 800

                        Label {
                            text: script.page.firstTexts[row.index]
                            color: row.isPassed ? Look.ink : Look.softInk
                            wrapMode: Text.WordWrap
                            width: parent.width
                        }
                        Label {
                            visible: text
                            text: script.page.secondTexts[row.index]
                            fontSize: 17
                            color: Look.softInk
                            wrapMode: Text.WordWrap
                            width: parent.width
                        }
                    }
                }
            }
        }
    }
    VodCurrentStudyControl {
        id: current

        page: script.page
        y: script.place
    }
}
