pragma ComponentBehavior: Bound

import QtQuick
import learningtools.controls
import learningtools.pages.speaking
import learningtools.study

/* What was said in this pass, and how well each time. Sentences are ticked to be said again. */
Sheet {
    id: results

    required property SpeakingSentenceMobilePage page

    SheetHead { text: Look.text("말하기 결과", "How You Spoke") }
    Label {
        visible: !results.page.hasResults
        text: Look.text("이번에 말한 문장이 없어요.", "You said no sentence this time.")
        fontSize: 24
        bold: true
        anchors.centerIn: parent
    }
    InitialFadeScrollerSkin {
        contentHeight: rows.height
        horizontalScrollBar.visible: false
        anchors { fill: parent; topMargin: 54; bottomMargin: 14; leftMargin: 2; rightMargin: 2 }

        Column {
            id: rows

            width: parent.width

            Repeater {
                model: results.page.sentences

                Item {
                    id: row

                    required property SpeakingResult modelData

                    objectName: "result"
                    visible: modelData.levels.length > 0
                    width: rows.width
                    height: Math.max(64, text.height + 28)

                    TapHandler { onTapped: row.modelData.toggle() }
                    TickBox {
                        isTicked: row.modelData.isTicked
                        x: 24
                        anchors.verticalCenter: parent.verticalCenter
                    }
                    Label {
                        id: text

                        text: row.modelData.textEN
                        fontSize: 24
                        wrapMode: Text.WordWrap
                        x: 72
                        width: marks.x - x - 20
                        anchors.verticalCenter: parent.verticalCenter
                    }
                    Row {
                        id: marks

                        spacing: 16
                        anchors { right: parent.right; rightMargin: 28; verticalCenter: parent.verticalCenter }

                        Repeater {
                            model: row.modelData.levels

                            LevelMark {
                                required property int modelData

                                level: modelData
                            }
                        }
                    }
                    Rectangle {
                        color: Look.line
                        x: 20
                        width: parent.width - 40
                        height: 1
                        anchors.bottom: parent.bottom
                    }
                }
            }
        }
    }
}
