pragma ComponentBehavior: Bound

import QtQuick
import learningtools.controls
import learningtools.pages.wordquiz
import learningtools.study

Item {
    id: view

    required property WordTypingPage page
    readonly property int typingRound: page.typingRound
    readonly property int number: page.number

    onTypingRoundChanged: {
        typingTextArea.blankRate = page.blankRate
        typingTextArea.originalText = page.englishWord
    }
    onNumberChanged: currentLabel.dataBinding(number)

    Item {
        visible: view.page.wordCount > 0
        width: 995
        height: 632
        anchors.horizontalCenter: parent.horizontalCenter

        FadeDisplay {
            id: gWordView

            width: 640
            height: parent.height

            LanguageSheet {
                x: 20
                y: 16
                note: view.page.wordsForDevelopers
                width: 600
                height: 230

                WordLabel {
                    objectName: "txtWordKor"
                    word: view.page.koreaWord
                    fontSize: 58
                    bold: true
                    anchors { fill: parent; margins: 24; leftMargin: 177; rightMargin: 20 }
                }
            }
            LanguageSheet {
                isEnglish: true
                x: 20
                y: 262
                width: 600
                height: 354

                Item {
                    anchors { fill: parent; leftMargin: 157 }

                    WordLabel {
                        visible: InputMethod.visible // the page may have risen above the other one
                        word: view.page.koreaWord
                        fontSize: 28
                        color: Look.softInk
                        x: 20
                        y: 4
                        width: parent.width - 40
                        height: 49
                    }
                    TypingWordArea {
                        id: typingTextArea

                        objectName: "typingTextArea"
                        visible: !view.page.isFinished
                        enabled: view.page.isOpen
                        blankUnit: "C"
                        isAutoSkipSpace: false
                        horizontalAlignment: TextEdit.AlignHCenter
                        font {
                            bold: true
                            pixelSize: typingTextArea.sizeOnOneLine(view.page.englishWord,
                                Qt.font({ family: Look.fontFamily, bold: true, pixelSize: 60 }), width)
                        }
                        x: 12
                        y: 62
                        width: parent.width - 24
                        height: 84
                        onFinish: view.page.typed(true)
                        onWrong: view.page.typed(false)
                        onSpellWrong: view.page.typedWrongLetter()
                    }
                    Rectangle {
                        objectName: "txtHint"
                        visible: view.page.isHintShown
                        color: Look.tint
                        radius: height / 2
                        x: (parent.width - width) / 2
                        y: 156
                        width: Math.min(hint.implicitWidth + 86, parent.width - 40)
                        height: 48

                        Icon { name: "hint"; color: Look.frame; x: 18; anchors.verticalCenter: parent.verticalCenter }
                        Label {
                            id: hint

                            text: view.page.englishWord
                            fontSize: 28
                            bold: true
                            anchors { fill: parent; leftMargin: 54; rightMargin: 24 }
                        }
                    }
                    Label {
                        visible: view.page.isFinished
                        text: Look.text("단어를 모두 끝냈어요!", "All words are done!")
                        fontSize: 36
                        bold: true
                        anchors.centerIn: parent
                    }
                    Row {
                        visible: !view.page.isFinished
                        spacing: 12
                        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 72 }

                        Repeater {
                            model: 3

                            Rectangle {
                                id: step

                                required property int index
                                readonly property bool isDone: index < view.page.passes

                                color: isDone ? Look.go : index === view.page.passes ? Look.chosen : Look.mist
                                radius: height / 2
                                width: 84
                                height: 36

                                Icon {
                                    visible: step.isDone
                                    name: "check"
                                    size: 24
                                    color: Look.ink
                                    anchors.centerIn: parent
                                }
                                Label {
                                    visible: !step.isDone
                                    text: step.index + 1
                                    bold: true
                                    anchors.centerIn: parent
                                }
                            }
                        }
                    }
                    Label {
                        visible: !view.page.isFinished
                        text: [Look.text("글자를 따라 쓰고 엔터 키를 누르세요.", "Type over the letters and press Enter."),
                            Look.text("빠진 글자도 채워서 쓰세요.", "Now some letters are missing."),
                            Look.text("이제 혼자서 써 보세요!", "Now type it all by yourself!"),
                            Look.text("참 잘했어요!", "Well done!")][view.page.passes]
                        fontSize: 18
                        color: Look.softInk
                        horizontalAlignment: Text.AlignHCenter
                        width: parent.width
                        anchors { bottom: parent.bottom; bottomMargin: 28 }
                    }
                }
            }
        }
        WordSheet {
            objectName: "gWord"
            title: "학습단어선택"
            count: view.page.tickedWords.length + "/" + view.page.wordCount
            emptyText: Look.text("다 쓴 단어가 여기에 모여요.", "Your words gather here.")
            words: view.page.doneWords
            meanings: view.page.doneMeanings
            hasBoxes: true
            ticked: view.page.tickedWords
            row: words.length - 1
            rowHeight: 45
            margin: 10
            rowColour: "#F7F7F7"
            markedColour: "#A4D3DD"
            x: 636
            y: 16
            width: 339
            height: 540
            onTapped: word => view.page.toggle(word)
        }
        Row {
            spacing: 8
            x: 636
            y: 568

            TileButton {
                objectName: "btnAllSelect"
                enabled: view.page.doneWords.length > 0
                selected: view.page.isCheckAll
                icon: "check"
                text: Look.text("모두 선택", "All")
                width: 126
                height: 48
                onClicked: view.page.toggleAll()
            }
            TileButton {
                objectName: "btnAddWord"
                icon: "note"
                text: Look.text("단어장에 넣기", "Add to Notes")
                width: 205
                height: 48
                onClicked: view.page.saveVoca()
            }
        }
        EffectKXPoint { id: badge }
    }
    BottomBar {
        SpinButton {
            id: currentLabel

            objectName: "currentLabel"
            visible: !view.page.isFinished
            minValue: 1
            maxValue: view.page.wordCount
            fluctuationUnit: 1
            /* a step beyond the last word leads to the end */
            isRotation: true
            decreaseButtonEnable: view.page.canGoBack
            increaseButtonEnable: view.page.canGoOn
            onDecreaseButtonClick: view.page.previousWord()
            onIncreaseButtonClick: view.page.nextWord()
        }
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

        function onAsked() { gWordView.fadeMoveStart(gWordView) }
        function onScored(points: int, isWrong: bool) { badge.play(600, 500, points, isWrong) }
    }
}
