pragma ComponentBehavior: Bound

import QtQuick
import learningtools.controls
import learningtools.pages.reading
import learningtools.study

/* The text with the line that runs below it, its medals, and the time that is left. */
Item {
    id: view

    required property ReadingPage page

    BookText {
        visible: view.page.sentences.length > 0
        hasPicture: view.page.picture !== ""

        Icon {
            name: "hint"
            color: Look.frame
            size: 20
            x: 16
            y: 28
        }
        Label {
            text: Look.text("메달까지 소리 내어 읽은 다음, 메달을 누르세요.", "Read aloud as far as the medal, then press it.")
            fontSize: 17
            bold: true
            color: Look.frame
            x: 42
            y: 22
            width: parent.width - x
            height: 32
        }
        FollowingList {
            objectName: "scrSentence"
            row: view.page.sentence
            model: view.page.sentences
            spacing: 26
            topPadding: 18
            bottomPadding: 12
            y: 66
            width: parent.width
            height: parent.height - y
            delegate: Item {
                id: row

                required property ReadingSentence modelData
                required property int index
                readonly property WrappedWords words: modelData.words
                readonly property real lastLineY: words.lines[words.lines.length - 1].y - words.lineHeight

                width: parent?.width ?? 0
                height: Math.max(words.height, index % 2 === 0 ? lastLineY + 62 : 0)

                Icon {
                    name: "play"
                    color: "#F99A2A"
                    size: 30
                    x: 6
                    y: (row.words.lineHeight - height) / 2
                }
                WrappedWordsView {
                    words: row.words
                    x: 40
                    onWordTapped: word => view.page.searchWord(word)
                }
                ImageButtonExLabel {
                    id: medal

                    objectName: "medal"
                    visible: row.modelData.medal !== ReadingSentence.None
                    enabled: row.modelData.medal === ReadingSentence.Offered
                    imageUp: "images/ui/LRRD/img_medal_off_v1.png"
                    imageOver: "images/ui/LRRD/img_medal_on_v1.png"
                    imageDown: "images/ui/LRRD/img_medal_on_v1.png"
                    imageDisabled: row.modelData.medal === ReadingSentence.Won ? imageDown : imageUp
                    x: parent.width - 121
                    y: row.lastLineY - 8
                    width: 70
                    height: 70
                    onClicked: view.page.takeMedal(row.modelData)

                    Connections {
                        target: row.modelData
                        function onMedalChanged() { fade.restart() }
                    }
                    NumberAnimation { id: fade; target: medal; property: "opacity"; from: 0; to: 1; duration: 400 }
                }
            }
        }
    }
    BottomBar {
        leftButtons: Rectangle {
            width: 260
            height: 44
            radius: 22
            color: Look.slate

            Icon {
                name: "clock"
                color: Look.gold
                x: 13
                anchors.verticalCenter: parent.verticalCenter
            }
            Label {
                text: view.page.isOvertime ? "초과시간" : "남은시간"
                fontSize: 18
                bold: true
                color: lblTime.color
                x: 49
                height: parent.height
            }
            Label {
                id: lblTime

                objectName: "lblTime"
                text: view.page.time
                fontSize: 26
                bold: true
                color: view.page.isOvertime ? "#FFB4AF" : "#FFFFFF"
                horizontalAlignment: Text.AlignHCenter
                x: 150
                width: 98
                height: parent.height
            }
        }

        TileButton {
            property bool answers: true

            objectName: "btnFinishCustom"
            enabled: view.page.canFinish
            kind: "go"
            icon: "check"
            text: Look.text("다 읽었어요", "Done")
            width: 160
            height: 44
            onClicked: view.page.finish()
        }
    }
}
