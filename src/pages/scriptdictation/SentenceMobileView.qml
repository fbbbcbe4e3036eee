pragma ComponentBehavior: Bound

import QtQuick
import learningtools.controls
import learningtools.pages.scriptdictation
import learningtools.study

/* A sentence, and below it the words for one of its blanks. */
ListRow {
    id: row

    required property DictationScriptSentenceMobilePage page
    required property int index
    required property SentenceMobileControl modelData
    readonly property bool isCurrent: page.sentence === index && page.phase < DictationScriptSentenceMobilePage.Finished
    readonly property bool isTesting: page.phase === DictationScriptSentenceMobilePage.Testing

    objectName: "sentenceRow"
    width: 940
    height: modelData.words.height + (modelData.openBlank >= 0 ? 100 : 28)

    Repeater {
        model: row.isNear ? 1 : 0

        Item {
            anchors.fill: parent

            Rectangle {
                visible: row.isCurrent
                color: Look.mist
                radius: Look.tileRadius
                anchors { fill: parent; leftMargin: 8; rightMargin: 8; topMargin: 2; bottomMargin: 2 }
            }
            Label {
                text: row.index + 1
                fontSize: 15
                color: Look.softInk
                horizontalAlignment: Text.AlignRight
                x: 14
                y: sentence.y
                width: 24
                height: row.modelData.words.lineHeight
            }
            WrappedWordsView {
                id: sentence

                words: row.modelData.words
                color: row.isCurrent ? "#0042FF" : "#4C4C4C"
                x: 52
                y: 14
                box: Rectangle {
                    id: blank

                    required property int index
                    required property rect modelData
                    readonly property string pick: row.modelData.picks[index] ?? ""

                    objectName: "blank"
                    x: modelData.x
                    y: modelData.y - 3
                    width: modelData.width
                    height: modelData.height + 6
                    radius: 6
                    color: row.modelData.openBlank === index ? "#FFE29A" : Look.paper
                    border { width: Look.outline; color: row.modelData.openBlank === index ? Look.gold : Look.line }

                    Label {
                        text: blank.pick
                        bold: true
                        color: row.isTesting ? "#CF1111" : Look.ink
                        horizontalAlignment: Text.AlignHCenter
                        anchors { fill: parent; leftMargin: 4; rightMargin: 4 }
                    }
                    TapHandler {
                        margin: 8
                        onTapped: row.page.openBlank(row.index, blank.index)
                    }
                }
            }
            Item {
                id: panel

                visible: row.modelData.openBlank >= 0
                x: 52
                y: sentence.y + sentence.height + 12
                width: 870
                height: 62

                Row {
                    property bool answers: true

                    spacing: 6

                    Repeater {
                        model: row.modelData.choices

                        TileButton {
                            required property int index
                            required property string modelData

                            objectName: "choice" + (index + 1)
                            text: modelData
                            fontSize: 24
                            width: 200
                            height: 54 + lip
                            onClicked: row.page.choose(row.index, index)
                        }
                    }
                }
                Label {
                    objectName: "wrongString"
                    visible: text
                    text: row.modelData.warning
                    fontSize: 24
                    bold: true
                    color: Look.wrong
                    horizontalAlignment: Text.AlignHCenter
                    anchors.fill: parent
                }
                TileButton {
                    objectName: "btnCloseChoices"
                    visible: !row.isTesting
                    icon: "cross"
                    width: 44
                    height: 44
                    anchors { right: parent.right; verticalCenter: parent.verticalCenter }
                    onClicked: row.page.closeBlank()
                }
            }
        }
    }
}
