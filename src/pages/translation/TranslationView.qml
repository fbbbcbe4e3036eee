pragma ComponentBehavior: Bound

import QtQuick
import learningtools.controls
import learningtools.pages.translation
import learningtools.study

FocusScope {
    id: view

    required property TranslationPage page

    focus: true
    Keys.onPressed: event => {
        const tile = choices.itemAt(event.key - Qt.Key_1)
        event.accepted = tile && !event.isAutoRepeat
        if (event.accepted) {
            finger.follow(tile.mapToItem(finger, 100, tile.height / 2)) // the badge rises there
            page.choose(event.key - Qt.Key_1)
        }
    }
    onEnabledChanged: if (enabled) forceActiveFocus()
    Component.onCompleted: forceActiveFocus()

    Item {
        visible: view.page.sentences.length > 0
        width: 995
        height: 632
        anchors.horizontalCenter: parent.horizontalCenter

        Notebook {
            visible: !view.page.isFinished
            page: view.page
            spacing: 16
            delegate: Item {
                id: row

                required property Sentence modelData

                objectName: "passed"
                visible: modelData.isListed
                width: parent?.width ?? 0
                height: texts.height

                Label { text: "▶"; color: "#F99A2A"; fontSize: 18; x: 18; height: 24 }
                Column {
                    id: texts

                    spacing: 3
                    x: 60
                    width: row.width - x - 12

                    Label { text: row.modelData.english; fontSize: 18; bold: true; wrapMode: Text.Wrap; width: parent.width }
                    Label {
                        text: row.modelData.korean
                        fontSize: 17
                        color: Look.softInk
                        wrapMode: Text.Wrap
                        width: parent.width
                    }
                }
            }

            QuestionLine { page: view.page; y: isLong ? 12 : 24 }
            Repeater {
                id: choices

                model: view.page.choices.length

                NumberedTile {
                    required property int index
                    property bool answers: true
                    readonly property bool isPicked: index === view.page.picked

                    objectName: "choice" + (index + 1)
                    number: index + 1
                    answer: view.page.choices[index] ?? ""
                    isSentence: true
                    enabled: view.page.isChoosing
                    isFlat: !enabled && (!isPicked || view.page.isRight)
                    selected: isPicked && view.page.isRight
                    x: 28
                    y: 92 + index * 64
                    width: 899
                    height: 52 + lip
                    onClicked: view.page.choose(index)
                }
            }
            SpeechNote {
                objectName: "warning"
                visible: opacity > 0
                opacity: view.page.reminder.isShown ? 1 : 0
                pointsUp: true
                color: Look.gold
                textColor: Look.ink
                text: Look.text("올바른 해석을 골라 주세요.", "Pick the right translation.")
                y: 416
                anchors.horizontalCenter: parent.horizontalCenter

                Behavior on opacity { NumberAnimation { duration: 200 } }
            }
        }
        ResultSheet {
            visible: view.page.isFinished
            page: view.page
            icon: "dictionary"
            text: Look.text("다 해석했어요! 모르는 낱말을 누르면 뜻이 나와요.", "All done! Tap a word to look it up.")
            spacing: 4
            delegate: SentenceRow {
                id: sentence

                required property Sentence modelData
                required property int index

                objectName: "sentence"
                words: modelData.words
                color: Look.ink
                secondLine: modelData.korean
                secondColor: Look.softInk
                secondSize: 20
                topMargin: 18
                isCurrent: view.page.isPlaying && index === view.page.sentence
                onWordTapped: word => view.page.searchWord(word)
                leadingWidth: view.page.hasSound ? 52 : 0
                leading: Item {
                    height: 44

                    TileButton {
                        objectName: "hear"
                        visible: view.page.hasSound
                        selected: sentence.isCurrent
                        icon: "speaker"
                        iconSize: 28
                        width: 45
                        height: 44
                        onClicked: view.page.hear(sentence.index)
                    }
                }
            }
        }
    }
    SentenceBar { page: view.page }
    Finger {
        id: finger

        anchors.fill: parent
        onMoved: view.page.reminder.touch()
    }
    Connections {
        target: view.page as QtObject

        function onEarned(points: int, isWrong: bool) {
            if (!isWrong) {
                finger.play(points)
                return
            }
            // a cross sinks by 40 pixels; below the chosen row it would mark the next one
            const row = choices.itemAt(view.page.picked)
            const middle = row.mapToItem(finger, 0, row.height / 2).y
            finger.badge.play(finger.place.x, middle - 40 - finger.badge.height / 2, points, true)
        }
    }
}
