pragma ComponentBehavior: Bound

import QtQuick
import learningtools.controls
import learningtools.pages.wordcheckup
import learningtools.popups
import learningtools.study

Item {
    id: view

    required property WordCheckUpPage page
    readonly property bool isBody: page.viewState === "body"
    readonly property bool isResult: page.viewState === "result"
    readonly property bool isTyping: page.isSpelling && page.isTyping
    readonly property bool takesKeys: page.isShown && !isTyping
    readonly property int answerCount: page.answers

    onIsBodyChanged: if (isBody) body.fadeMoveStart(body)
    onIsResultChanged: if (isResult) result.setSource("WordSelectionView.qml", { selection: page.selection })
    onTakesKeysChanged: {
        pcbType2StudyCase.autoCloseList()
        if (takesKeys)
            forceActiveFocus()
    }
    onAnswerCountChanged: {
        const isWrong = page.points === 0
        if (page.isSpelling)
            kxPoint.play(730, 340, page.points, isWrong)
        else // points rise from the answer, a cross falls onto it
            kxPoint.play(600, (isWrong ? 174 : 245) + 63 * page.choice, page.points, isWrong)
    }
    Keys.onPressed: event => {
        if (!event.isAutoRepeat)
            page.type(event.text)
    }

    FadeDisplay {
        id: body

        visible: view.isBody
        width: 995
        height: 632
        anchors.horizontalCenter: parent.horizontalCenter

        HintBar {
            text: !view.page.isSpelling ? Look.text("5초 안에 알맞은 뜻을 고르세요.", "Choose the right meaning within 5 seconds.")
                : view.isTyping ? Look.text("단어를 쓰고 엔터 키를 누르세요.", "Type the word and press Enter.")
                : Look.text("빈칸에 들어갈 글자를 차례로 누르세요.", "Press the missing letters in order.")
            x: 24
            y: 32
        }
        TurningCard {
            objectName: "iLeftBackground"
            isOpen: !view.page.isSpelling
            openTitle: Look.text("단어", "Word")
            turnMs: view.page.turnMs
            x: 24
            y: 100
        }
        TurningCard {
            objectName: "iRightBackground"
            isOpen: view.page.isSpelling
            openTitle: Look.text("철자", "Spelling")
            turnMs: view.page.turnMs
            x: 511
            y: 100
        }
        Item {
            opacity: view.page.isShown ? 1 : 0
            anchors.fill: parent

            Behavior on opacity { NumberAnimation { duration: view.page.fadeMs } }
            WordLabel {
                objectName: "gLeftWordSuggestion"
                isEnglish: !view.page.isSpelling
                word: isEnglish ? view.page.englishWord : view.page.koreaWord
                wrapMode: isEnglish || word.length < 10 ? Text.NoWrap : Text.WordWrap // a short one is large enough
                fontSize: 72
                bold: true
                x: 39
                y: isEnglish ? 152 : 208
                width: 430
                height: isEnglish ? 290 : 288
            }
            Column {
                id: meanings

                readonly property bool isLong: [...view.page.examples].some(example => example.length > 40)

                visible: !view.page.isSpelling
                spacing: 9
                x: 555
                y: isLong ? 174 : 218

                Repeater {
                    model: view.page.examples

                    NumberedChoice {
                        required property int index
                        required property string modelData

                        objectName: "example" + number
                        number: index + 1
                        text: modelData
                        textHeight: meanings.isLong ? 76 : 54
                        selected: index === view.page.choice
                        onPressed: view.page.choose(index)
                    }
                }
            }
            SpellingQuestionView {
                visible: view.page.isSpelling && !view.page.isTyping
                question: view.page.spelling
                fontSize: 64
                spacing: 64
                x: 526
                y: 194
                width: 430
            }
            TypingTextArea {
                id: typing

                objectName: "typing"
                visible: view.isTyping
                font {
                    bold: true
                    pixelSize: typing.sizeOnOneLine(view.page.englishWord,
                        Qt.font({ family: Look.fontFamily, bold: true, pixelSize: 60 }), width)
                }
                correctColor: Look.ink
                incorrectColor: Look.ink
                blankColor: Look.ink
                isAutoSkipSpace: false
                blankRate: 50
                originalText: view.isTyping ? view.page.englishWord : ""
                x: 539
                y: 240
                width: 404
                height: 100
                onFinish: view.page.spell(true)
                onWrong: view.page.spell(false)
            }
        }
        Rectangle {
            id: rAlertBorder

            visible: view.page.isAlerting
            color: "transparent"
            radius: Look.sheetRadius
            border { width: 5; color: Look.go }
            x: view.page.isSpelling ? 511 : 24
            y: 100
            width: 460
            height: 480

            SequentialAnimation on opacity {
                running: rAlertBorder.visible
                loops: Animation.Infinite

                NumberAnimation { from: 1; to: 0; duration: 500 }
                NumberAnimation { from: 0; to: 1; duration: 500 }
            }
        }
        EffectKXPoint { id: kxPoint }
    }
    Loader {
        id: result

        visible: view.isResult
        anchors.horizontalCenter: parent.horizontalCenter
    }
    BottomBar {
        leftButtons: VariableCountDownSimpleSkin {
            objectName: "countDown"
            visible: view.isBody
            countDown: view.page.countDown
        }

        OptionPicker {
            id: pcbType2StudyCase

            objectName: "pcbType2StudyCase"
            visible: view.isBody && Machine.hasPointer
            isEnabled: view.page.studyCaseControl
            enable: view.page.isAnswerable
            options: ({ Click: "Click", Typing: "Typing" })
            onButtonClick: view.page.click()
            onPicked: key => view.page.selectStudyCase(key)
        }
        SpinButton {
            objectName: "sbStudyPosition"
            visible: view.isBody
            shownText: view.page.position + "/" + view.page.wordCount
            decreaseButtonEnable: view.page.canGoBack
            increaseButtonEnable: view.page.canGoOn
            width: 156
            onDecreaseButtonClick: view.page.previous()
            onIncreaseButtonClick: view.page.next()
        }
        NextStudyButton {
            objectName: "ibeNextStep"
            visible: view.isResult
            onClicked: view.page.goToNextStep()
        }
    }
}
