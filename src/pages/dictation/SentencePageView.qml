pragma ComponentBehavior: Bound

import QtQuick
import learningtools.controls
import learningtools.pages.dictation
import learningtools.study

/* The chat, below it the notebook in which the learner answers, and the bar. A page adds to the bar what is its own. */
FocusScope {
    id: view

    required property SentencePage page
    /* between the pickers and the counter of sentences */
    property alias ownControls: own.data
    property bool hasKeyWords: false
    property bool isRepeatFree: false
    property bool isSpeedFree: true
    property alias retryText: btn_reTry.text
    /* what is studied, and how much of it */
    property alias subTitle: subTitle.text

    readonly property bool isAnswering: page.phase === SentencePage.Answering
    readonly property bool isClick: page.studyType === "CLICK"
    readonly property bool isShadow: page.studyType === "SHADOW"
    readonly property bool isOver: page.phase === SentencePage.Over
    readonly property string task: {
        if (page.phase === SentencePage.Hint)
            return Look.text("문장을 잘 기억해 두세요.", "Keep the sentence in mind.")
        if (page.phase === SentencePage.PassingOver)
            return Look.text("잘 들어 보세요.", "Just listen.")
        const source = page.isHeard ? Look.text("잘 듣고, ", "Listen, and ")
            : page.hasKorean ? Look.text("우리말을 보고, ", "Read the Korean, and ")
            : Look.text("문장을 보고, ", "Read the sentence, and ")
        if (isClick)
            return source + Look.text("노란 빈칸에 들어갈 말을 고르세요.", "pick the word for the yellow blank.")
        return source + (isShadow
            ? Look.text("흐린 글씨를 따라 문장을 쓴 다음 엔터를 누르세요.", "type over the grey letters. Then press Enter.")
            : Look.text("빈칸을 채운 다음 엔터를 누르세요.", "fill the blanks. Then press Enter."))
    }

    signal repeatPicked(repeat: int)

    function takeFocus() {
        ttaTyping.focus = !isClick // it would keep the keys, also where nobody sees it
        forceActiveFocus()
    }

    focus: true
    Keys.onPressed: event => event.accepted = !event.isAutoRepeat && page.pressKey(event.key)
    onEnabledChanged: if (enabled) takeFocus()
    Component.onCompleted: forceActiveFocus()

    Connections {
        target: view.page as QtObject

        function onTypingAsked(sentence: string, pattern: string) {
            ttaTyping.originalText = sentence
            ttaTyping.specificText = pattern
        }
        function onScored(spot: int, points: int, isLoss: bool) {
            let place = Qt.point(827, 37)
            if (spot === SentencePage.Typed) {
                const end = ttaTyping.getTextLastCharPoint()
                place = body.mapFromItem(ttaTyping, end.x, end.y)
            } else if (spot === SentencePage.Picked) {
                const example = examples.itemAt(view.page.selectExample.picked)
                place = body.mapFromItem(example, example.width / 2, 0)
            }
            badge.play(place.x, place.y, points, isLoss)
        }
    }
    Item {
        id: body

        scale: view.page.bodyScale
        transformOrigin: Item.Top
        width: 995
        height: 632
        anchors.horizontalCenter: parent.horizontalCenter

        FollowingList {
            objectName: "scr"
            row: view.page.chat.count - 1
            above: 0
            spacing: 18
            topPadding: 16
            bottomPadding: 16
            model: view.page.chat
            delegate: SpeechBubbleView {
                width: 955
                isSoundFree: !view.isOver
                isHintFree: view.isAnswering
                onSoundPressed: view.page.replay(bubble)
                onHintPressed: view.page.hint()
            }
            x: 20
            width: 955
            height: notebook.visible ? notebook.y - 12 : 632
        }
        Sheet { // a page of a notebook
            id: notebook

            /* or what is asked would have no room above it */
            readonly property int mostHeight: 442

            objectName: "bc_Example"
            visible: !view.isOver
            x: 20
            y: 616 - height
            width: 955
            height: view.isClick ? 172 + sentence.height : 130 + ttaTyping.height

            NotebookRings { edge: 4.5 }
            Icon {
                name: view.page.isHeard ? "headphones" : "script"
                color: Look.frame
                x: 28
                y: 34
            }
            Label {
                text: view.task
                fontSize: 17
                bold: true
                color: Look.frame
                x: 57
                y: 34
                height: 24
            }
            Label {
                id: subTitle

                fontSize: 15
                color: Look.softInk
                y: 34
                height: 24
                anchors { right: parent.right; rightMargin: 28 }
            }
            FollowingList { // line by line
                id: sentence

                readonly property BlankSentence blanks: view.page.blankSentence
                readonly property int lineHeight: 54

                objectName: "sentence"
                visible: view.isClick
                row: (blanks.words.boxes[blanks.selectedIndex]?.y ?? blanks.words.height) / lineHeight
                above: lineHeight
                verticalScrollBar.stays: true // a blank that is missed can't be filled
                y: 78
                width: notebook.width
                height: Math.min(lineHeight * model, notebook.mostHeight - 172)
                model: Math.max(2, blanks.words.lines.length)
                delegate: Item {
                    width: notebook.width
                    height: sentence.lineHeight

                    Rectangle {
                        color: Look.tint
                        x: 28
                        y: parent.height - 2
                        width: parent.width - 56
                        height: Look.outline
                    }
                }

                WrappedWordsView {
                    words: sentence.blanks.words
                    color: "#000000"
                    opacity: answer.opacity
                    x: (notebook.width - words.width) / 2
                    y: 11
                    box: Rectangle {
                        required property int index
                        required property rect modelData

                        objectName: "blank"
                        color: index === view.page.blankSentence.selectedIndex ? "#FFE39A" : Look.paper
                        border.color: "#A6A6A6"
                        radius: 5
                        x: modelData.x
                        y: modelData.y + (modelData.height - height) / 2
                        width: modelData.width
                        height: 44

                        Label {
                            text: view.page.blankSentence.answers[parent.index] ?? ""
                            fontSize: 24
                            bold: true
                            color: "#000000"
                            anchors.centerIn: parent
                        }
                        TapHandler { onTapped: view.page.selectBlank(parent.index) }
                    }
                }
            }
            Item {
                id: answer

                opacity: view.page.phase === SentencePage.Hint || view.page.phase === SentencePage.Blocked ? 0.4 : 1
                anchors.fill: parent

                TypingTextArea {
                    id: ttaTyping

                    objectName: "ttaTyping"
                    visible: !view.isClick
                    enabled: view.isAnswering
                    isShawdowTyping: view.isShadow // each time it is set, what was typed is gone
                    font.pixelSize: 28
                    x: 28
                    y: 92
                    width: 899
                    height: Math.max(150, Math.min(textHeight, notebook.mostHeight - 130))
                    onVisibleChanged: view.takeFocus()
                    onFinish: view.page.typed(true)
                    onWrong: view.page.typed(false)
                }
                Row {
                    property bool answers: true

                    objectName: "selectExample"
                    visible: view.isClick
                    spacing: 10
                    y: notebook.height - 74
                    anchors.horizontalCenter: parent.horizontalCenter

                    Repeater {
                        id: examples

                        model: view.page.selectExample.labels
                        delegate: NumberedTile {
                            required property int index
                            required property string modelData

                            objectName: "example" + (index + 1)
                            number: index + 1
                            answer: modelData
                            selected: view.page.phase === SentencePage.Answered
                                && index === view.page.selectExample.picked
                            onClicked: view.page.pick(index)
                        }
                    }
                }
                Item {
                    visible: !view.isAnswering
                    anchors.fill: parent

                    TapHandler { gesturePolicy: TapHandler.WithinBounds } // nothing is pressed meanwhile
                    HoverHandler { cursorShape: Qt.ArrowCursor }
                }
            }
        }
        EffectKXPoint { id: badge }
    }
    BottomBar {
        leftButtons: [
            AnswerPickers {
                visible: !view.isOver
                page: view.page
                hasKeyWords: view.hasKeyWords
                isRepeatFree: view.isRepeatFree
                isSpeedFree: view.isSpeedFree
                onRepeatPicked: repeat => view.repeatPicked(repeat)
            }
        ]

        Row { id: own; spacing: 8; visible: !view.isOver }
        TileButton {
            objectName: "btn_Hint"
            visible: !view.page.isHintInChat && !view.isOver
            enabled: view.isAnswering
            icon: "hint"
            text: Look.text("힌트", "Hint")
            width: 110
            height: 44
            onClicked: view.page.hint()
        }
        SpinButton {
            objectName: "sb_Sentence"
            visible: !view.isOver
            decreaseButtonEnable: view.page.canMove && view.page.number > 1
            increaseButtonEnable: view.page.canMove
            minValue: 1
            maxValue: view.page.count + 1 // who skips the last one goes on
            fluctuationUnit: 1
            text: view.page.number
            shownText: view.page.number + "/" + view.page.count
            width: 140
            onDecreaseButtonClick: view.page.previous()
            onIncreaseButtonClick: view.page.next()
        }
        TileButton {
            id: btn_reTry

            objectName: "btn_reTry"
            visible: view.isOver
            icon: "again"
            height: 44
            onClicked: view.page.retry()
        }
        NextStudyButton {
            objectName: "btn_nextStudy"
            visible: view.isOver
            onClicked: view.page.nextStudy()
        }
    }
}
