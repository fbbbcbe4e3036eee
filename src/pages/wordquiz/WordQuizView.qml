pragma ComponentBehavior: Bound

import QtQuick
import learningtools.controls
import learningtools.pages.wordquiz
import learningtools.popups
import learningtools.study

FocusScope {
    id: view

    required property WordEngKorQuizPage page
    readonly property bool isOpen: page.isOpen

    /* what is typed between two questions belongs to none */
    onIsOpenChanged: {
        if (isOpen && Machine.hasPointer)
            inputCorrect.forceActiveFocus()
        else
            realBody.forceActiveFocus()
    }

    FadeDisplay {
        id: realBody

        objectName: "realBody"
        visible: view.page.wordCount > 0
        width: 995
        height: 632
        anchors.horizontalCenter: parent.horizontalCenter

        LanguageSheet {
            isEnglish: view.page.isEngKor
            x: 20
            y: 16
            note: view.page.wordsForDevelopers

            WordLabel {
                objectName: "txtQuestion"
                isEnglish: view.page.isEngKor
                word: isEnglish ? view.page.englishWord : view.page.koreaWord
                fontSize: 72
                bold: true
                anchors { fill: parent; margins: 92; leftMargin: 177; rightMargin: 20 }
            }
            Rectangle {
                id: bgHint

                objectName: "bgHint"
                visible: view.page.isSolutionShown
                color: Look.paper
                radius: height / 2
                border { width: 2.5; color: Look.right }
                x: 157 + (parent.width - 157 - width) / 2
                y: 204
                width: Math.min(txtHint.implicitWidth + 86, 560)
                height: 56

                QuizMark { mark: "O"; size: 32; x: 18; anchors.verticalCenter: parent.verticalCenter }
                WordLabel {
                    id: txtHint

                    isEnglish: !view.page.isEngKor
                    word: isEnglish ? view.page.englishWord : view.page.koreaWord
                    fontSize: 28
                    bold: true
                    horizontalAlignment: Text.AlignLeft
                    anchors { fill: parent; margins: 4; leftMargin: 58; rightMargin: 24 }
                }
            }
            Rectangle {
                id: rAlertBorder

                objectName: "rAlertBorder"
                visible: view.page.isAlerting
                color: "transparent"
                radius: Look.sheetRadius
                border { width: 6; color: Look.gold }
                anchors.fill: parent

                SequentialAnimation on opacity {
                    running: rAlertBorder.visible
                    loops: Animation.Infinite

                    NumberAnimation { from: 1; to: 0.2; duration: 250 }
                    NumberAnimation { from: 0.2; to: 1; duration: 250 }
                }
            }
        }
        LanguageSheet {
            isEnglish: !view.page.isEngKor
            x: 20
            y: 324

            FadeDisplay {
                id: gExample

                width: parent.width
                height: parent.height

                Column {
                    spacing: 10
                    x: 177
                    y: 14

                    Repeater {
                        model: view.page.choices

                        NumberedChoice {
                            required property int index
                            required property string modelData

                            objectName: "example" + number
                            number: index + 1
                            text: modelData
                            selected: index === view.page.choice
                            mark: !selected ? "" : view.page.isRight ? "O" : "X"
                            spacing: 10
                            numberWidth: 75
                            numberHeight: 58
                            textWidth: 481
                            textHeight: 58
                            onChosen: view.page.choose(index)
                        }
                    }
                }
            }
        }
        WordSheet {
            objectName: "gWordList"
            title: "학습단어"
            count: view.page.number + "/" + view.page.wordCount
            words: view.page.listedWords
            marks: view.page.marks
            row: view.page.row
            rowHeight: 45
            margin: 14
            rowColour: "#F7F7F7"
            markedColour: "#A4D3DD"
            x: 799
            y: 16
            width: 176
            height: 600
        }
        EffectKXPoint { id: badge }
    }
    BottomBar {
        leftButtons: [
            VariableCountDownSimpleSkin {
                objectName: "countDown"
                opacity: view.page.isFinished ? 0 : 1
                countDown: view.page.countDown
            },
            Item {
                width: 105
                height: 44

                Icon {
                    visible: inputCorrect.visible
                    name: "keyboard"
                    color: Look.softInk
                    x: 52
                    anchors.verticalCenter: parent.verticalCenter
                }
            },
            LineField {
                id: inputCorrect

                objectName: "inputCorrect"
                visible: Machine.hasPointer && !view.page.isFinished
                isJudged: true
                isEnglish: !view.page.isEngKor
                placeholder: view.page.isEngKor
                    ? Look.text("뜻을 쓰고 엔터 키를 눌러도 돼요.", "Or type the meaning and press Enter.")
                    : Look.text("단어를 쓰고 엔터 키를 눌러도 돼요.", "Or type the word and press Enter.")
                validator: RegularExpressionValidator { regularExpression: new RegExp(view.page.typeable) }
                width: 481
                height: 44
                onTextEdited: text => view.page.typed = text
                onAccepted: view.page.enter()
            }
        ]

        TileButton {
            property bool answers: true

            objectName: "btnRetry"
            visible: view.page.isFinished
            icon: "again"
            text: Look.text("다시 하기", "Play Again")
            height: 44
            onClicked: view.page.retryStudy()
        }
        NextStudyButton {
            objectName: "btnNext"
            visible: view.page.isFinished
            onClicked: view.page.nextStep()
        }
    }
    Connections {
        target: view.page as QtObject

        function onAsked() { gExample.fadeMoveStart(gExample) }
        function onTypedChanged() {
            if (inputCorrect.text !== view.page.typed)
                inputCorrect.text = view.page.typed
        }
        function onListed() { realBody.fadeMoveStart(realBody) }
        function onScored(points: int, isWrong: bool) { badge.play(200, 200, points, isWrong) }
    }
}
