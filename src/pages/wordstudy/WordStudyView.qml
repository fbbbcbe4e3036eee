pragma ComponentBehavior: Bound

import QtQuick
import learningtools.controls
import learningtools.pages.wordstudy
import learningtools.popups
import learningtools.study

Item {
    id: view

    required property WordStudyPage page
    readonly property int step: page.step
    readonly property bool isResult: step === WordStudyPage.Result
    readonly property bool isStudying: step === WordStudyPage.Word || step === WordStudyPage.Spell
    readonly property int number: page.number
    readonly property int typingRound: page.typingRound
    readonly property bool isBlocked: page.isBlocked
    readonly property bool isTyping: page.isTyping

    /* or they cover what is asked next */
    function closeLists() {
        controlLimitTime.autoCloseList()
        pcbSpellTypeStudyCase.autoCloseList()
    }

    focus: true
    Keys.onPressed: event => {
        const withControl = (event.modifiers & Qt.ControlModifier) !== 0
        event.accepted = event.isAutoRepeat || page.pressKey(event.key, event.text, withControl)
    }
    onStepChanged: forceActiveFocus()
    onIsTypingChanged: if (!isTyping) forceActiveFocus() // the field would keep the keys
    onNumberChanged: {
        currentLabel.dataBinding(number)
        closeLists()
    }
    onTypingRoundChanged: {
        typingTextArea.blankRate = page.txtBlankRate
        typingTextArea.originalText = page.englishWord
    }
    onIsBlockedChanged: if (isBlocked) closeLists()

    Item {
        visible: view.step !== WordStudyPage.Config
        width: 995
        height: 632
        anchors.horizontalCenter: parent.horizontalCenter

        HintBar {
            text: {
                if (view.isResult && view.page.noWords.length === 0)
                    return Look.text("단어를 모두 외웠어요!", "You know all the words!")
                if (view.isResult)
                    return Look.text("아직 모르는 단어는 한 번 더 공부해 보세요.", "Study again the words you don’t know yet.")
                if (view.step === WordStudyPage.Word)
                    return Look.text("단어를 잘 보고 알맞은 뜻을 고르세요.", "Look at the word and choose its meaning.")
                if (view.page.isTyping)
                    return Look.text("뜻을 보고 단어를 쓴 다음, 엔터 키를 누르세요.", "Type the word and press Enter.")
                return Look.text("빈칸에 들어갈 글자를 차례로 누르세요.", "Press the missing letters in order.")
            }
            x: 42
            y: 24
            width: 910
        }
        Item {
            visible: !view.isResult
            anchors.fill: parent

            StudyCard {
                id: groupWord1

                objectName: "groupWord1"
                card: view.page.wordCard
                title: Look.text("단어", "Word")
                x: 42
                y: 84

                Label {
                    visible: groupWord1.face === Card.English || groupWord1.face === Card.EnglishHint
                    text: view.page.englishWord
                    fontSize: 72
                    bold: true
                    horizontalAlignment: Text.AlignHCenter
                    anchors { fill: parent; leftMargin: 100; rightMargin: 100 }
                }
                Icon {
                    objectName: "imgHint"
                    visible: groupWord1.face === Card.EnglishHint
                    name: "hint"
                    size: 64
                    color: Look.frame
                    x: 24
                    y: 70
                }
            }
            StudyCard {
                id: groupWord2

                objectName: "groupWord2"
                card: view.page.meaningCard
                title: Look.text("뜻", "Meaning")
                isAsked: view.step === WordStudyPage.Word
                x: 42
                y: 261

                Row {
                    id: meanings

                    readonly property bool isLong: [...view.page.choices].some(choice => choice.length > 24)

                    visible: groupWord2.face === Card.Choices
                    spacing: 5
                    x: 37
                    y: isLong ? 12 : 36

                    Repeater {
                        model: view.page.choices

                        NumberedChoice {
                            required property int index
                            required property string modelData

                            objectName: "choice"
                            number: index + 1
                            text: modelData
                            isColumn: true
                            textWidth: 205
                            textHeight: meanings.isLong ? 94 : 54
                            selected: index === view.page.found
                            onChosen: view.page.choose(index)
                        }
                    }
                }
                WordLabel {
                    visible: groupWord2.face === Card.Korean
                    word: view.page.koreaWord
                    fontSize: 72
                    bold: true
                    anchors { fill: parent; margins: 12; leftMargin: 114; rightMargin: 114 } // beside the title
                }
            }
            StudyCard {
                id: groupWord3

                objectName: "groupWord3"
                card: view.page.spellingCard
                title: Look.text("철자", "Spelling")
                isAsked: true
                x: 42
                y: 438

                SpellingQuestionView {
                    objectName: "blankQuestion"
                    visible: groupWord3.face === Card.Spelling && !view.page.isTyping
                    question: view.page.blankQuestion
                    spacing: 14
                    width: parent.width
                    anchors.centerIn: parent
                }
                TypingTextArea {
                    id: typingTextArea

                    objectName: "typingTextArea"
                    visible: groupWord3.face === Card.Spelling && view.page.isTyping
                    blankUnit: "C"
                    isAutoSkipSpace: false
                    font.pixelSize: sizeOnOneLine(view.page.englishWord,
                        Qt.font({ family: Look.fontFamily, pixelSize: 60 }), width)
                    horizontalAlignment: TextEdit.AlignHCenter
                    width: 680
                    height: 76
                    anchors.centerIn: parent
                    onFinish: view.page.typed(true)
                    onWrong: view.page.typed(false)
                }
            }
            /* keeps presses from all that can't be answered now */
            MouseArea {
                objectName: "block"
                visible: view.page.isBlocked
                anchors.fill: parent
            }
            Finger {
                id: groupWordAllView

                objectName: "groupWordAllView"
                anchors { fill: parent; leftMargin: 87 }
            }
        }
        Row {
            visible: view.isResult
            spacing: 20
            x: 42
            y: 92

            WordSheet {
                objectName: "groupYesWord"
                title: "외운 단어"
                emptyText: "아직 없어요."
                words: view.page.yesWords
                rowHeight: 43
                width: 445
                height: 500
            }
            WordSheet {
                objectName: "groupNoWord"
                title: "아직 모르는 단어"
                emptyText: "하나도 없어요!"
                words: view.page.noWords
                rowHeight: 43
                width: 445
                height: 500
            }
        }
    }
    BottomBar {
        leftButtons: [
            VariableCountDownSimpleSkin {
                objectName: "countDown"
                visible: view.isStudying
                countDown: view.page.countDown
            },
            OptionPicker {
                id: controlLimitTime

                objectName: "controlLimitTime"
                visible: view.isStudying && title
                isEnabled: !view.page.isHomework
                picture: "btn_time"
                options: ({ 10: "10초", 20: "20초", 30: "30초", 40: "40초", 50: "50초", "-1": "무제한" })
                option: view.page.limitTime
                onPicked: key => view.page.setLimitTime(Number(key))
            },
            OptionPicker {
                id: pcbSpellTypeStudyCase

                objectName: "pcbSpellTypeStudyCase"
                visible: view.isStudying && Machine.hasPointer
                isEnabled: view.page.studyCaseControl
                enable: !view.page.isBlocked
                options: ({ Click: "Click", Typing: "Typing" })
                option: view.page.studyCase
                onButtonClick: view.page.click()
                onPicked: key => view.page.setStudyCase(key)
            }
        ]

        SpinButton {
            id: currentLabel

            objectName: "currentLabel"
            visible: view.isStudying
            minValue: 1
            maxValue: view.page.wordCount
            fluctuationUnit: 1
            /* a step beyond the last word leads to the result */
            isRotation: true
            decreaseButtonEnable: view.page.canGoBack
            increaseButtonEnable: view.page.canGoOn
            onDecreaseButtonClick: view.page.previousWord()
            onIncreaseButtonClick: view.page.nextWord()
        }
        TileButton {
            objectName: "btnWordNoStudy"
            visible: view.isResult
            icon: "again"
            text: Look.text("모르는 단어 다시", "Study These Again")
            height: 44
            onClicked: view.page.studyUnknownWords()
        }
        TileButton {
            objectName: "btnWordAllStudy"
            visible: view.isResult
            icon: "repeat"
            text: Look.text("전체 다시", "Study All Again")
            height: 44
            onClicked: view.page.studyAllWords()
        }
        NextStudyButton {
            objectName: "btnNextStage"
            visible: view.isResult
            onClicked: view.page.nextStage()
        }
    }
    Connections {
        target: view.page as QtObject

        function onScored(x: int, y: int, points: int, isWrong: bool) {
            /* a loss sinks, and is not to cover the new choices */
            groupWordAllView.badge.play(x, isWrong && view.step === WordStudyPage.Word ? y + 64 : y, points, isWrong)
        }
        function onRoundDone() { groupWordAllView.play(0, false, true) }
        function onDealt() {
            if (!view.isBlocked) // after a wrong answer
                view.closeLists()
        }
    }
}
