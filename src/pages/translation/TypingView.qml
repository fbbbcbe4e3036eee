pragma ComponentBehavior: Bound

import QtQuick
import learningtools.controls
import learningtools.pages.translation
import learningtools.study

FocusScope {
    id: view

    required property TranslationPageNew page

    focus: true
    Keys.onPressed: event => {
        event.accepted = event.key === Qt.Key_F1
        if (event.accepted && !event.isAutoRepeat)
            page.takeHint()
    }
    onEnabledChanged: if (enabled) answer.forceActiveFocus()
    Component.onCompleted: forceActiveFocus()

    Connections {
        target: view.page as QtObject

        function onEmptied() {
            answer.text = ""
            answer.forceActiveFocus()
        }
        function onGraded(picture: string, points: int) {
            grade.file = "images/common/img_result_" + picture + ".png"
            showGrade.restart()
            badge.play(500, 400, points)
        }
    }
    FadeDisplay { id: effects }
    Item {
        id: body

        visible: view.page.sentences.length > 0
        width: 995
        height: 632
        anchors.horizontalCenter: parent.horizontalCenter

        Notebook {
            visible: !view.page.isFinished
            page: view.page
            fold: 344
            spacing: 17
            delegate: TypedRow { }
            onVisibleChanged: if (visible) effects.fadeMoveStart(body)

            QuestionLine {
                id: question

                readonly property int sentence: page.sentence

                page: view.page
                y: 20
                onSentenceChanged: effects.fadeStart(question)
            }
            Rectangle {
                radius: Look.tileRadius
                color: view.page.isHintShown ? Qt.tint(Look.paper, Qt.rgba(Look.go.r, Look.go.g, Look.go.b, 0.2)) : Look.paper
                x: 28
                y: 108
                width: 899
                height: 40

                Icon {
                    name: view.page.isHintShown ? "hint" : "keyboard"
                    color: view.page.isHintShown ? Look.ink : Look.frame
                    x: 10
                    anchors.verticalCenter: parent.verticalCenter
                }
                Label {
                    objectName: "txtHint"
                    text: view.page.isHintShown ? view.page.sentences[view.page.sentence].korean
                        : Look.text("우리말로 옮겨 쓰세요. 두 막대를 표시까지 채우면 돼요.",
                            "Type it in Korean. Fill both bars up to their marks.")
                    color: view.page.isHintShown ? Look.ink : Look.frame
                    fontSize: view.page.isHintShown ? 20 : 17
                    bold: true
                    wrapMode: Text.WordWrap
                    x: 60
                    width: parent.width - x - 12
                    height: parent.height
                }
            }
            LineField {
                id: answer

                objectName: "inputCorrect1"
                focus: true
                isJudged: true
                validator: RegularExpressionValidator { regularExpression: view.page.typable }
                fontSize: 24
                x: 28
                y: 160
                width: 723
                height: 56
                onShownTextChanged: view.page.type(shownText)
                onAccepted: view.page.correctCheck()
            }
            TileButton {
                property bool answers: true

                objectName: "btnSend"
                kind: "go"
                icon: "check"
                text: Look.text("확인", "Check")
                fontSize: 20
                x: 767
                y: 160
                width: 160
                height: 56
                onClicked: view.page.correctCheck()
            }
            Gauge {
                title: Look.text("맞은 낱말", "Right words")
                color: "#F0923C"
                value: view.page.matchWidth
                demand: view.page.typingMatch
                x: 28
                y: 240
            }
            Gauge {
                title: Look.text("길이", "Length")
                color: "#4B86E0"
                value: view.page.lengthWidth
                demand: view.page.typingLength
                x: 370
                y: 240
            }
            TileButton {
                id: hint

                objectName: "btnHint"
                selected: view.page.isHintShown
                x: 767
                y: 247
                width: 160
                height: 48
                onClicked: view.page.takeHint()

                Row {
                    spacing: 8
                    x: 18
                    y: hint.sunk
                    height: 45

                    Icon { name: "hint"; anchors.verticalCenter: parent.verticalCenter }
                    Label { text: Look.text("힌트", "Hint"); fontSize: 18; bold: true; width: 58; height: parent.height }
                    Rectangle {
                        color: hint.isDown ? Look.paper : Look.tint
                        radius: 14
                        width: 28
                        height: 28
                        anchors.verticalCenter: parent.verticalCenter

                        Label {
                            objectName: "txtHintCount"
                            text: view.page.hints
                            color: Look.frame
                            fontSize: 18
                            bold: true
                            anchors.centerIn: parent
                        }
                    }
                }
            }
        }
        ResultSheet {
            visible: view.page.isFinished
            page: view.page
            icon: "check"
            text: Look.text("다 해석했어요! 내 해석을 비교해 보세요.", "All done! Compare your translations.")
            spacing: 16
            delegate: TypedRow {
                size: 18

                Rectangle { color: Look.line; y: parent.height + 8; width: 870; height: 1 }
            }
        }
        Picture {
            id: grade

            objectName: "imgGrade"
            visible: !view.page.isFinished && opacity > 0
            opacity: 0
            y: 436
            anchors.horizontalCenter: parent.horizontalCenter

            SequentialAnimation {
                id: showGrade

                ParallelAnimation {
                    NumberAnimation { target: grade; property: "opacity"; from: 0; to: 1; duration: 200 }
                    NumberAnimation { target: grade; property: "scale"; from: 0.5; to: 1; duration: 300; easing.type: Easing.OutBack }
                }
                PauseAnimation { duration: 700 }
                NumberAnimation { target: grade; property: "opacity"; to: 0; duration: 300 }
            }
        }
        EffectKXPoint { id: badge }
    }
    SentenceBar {
        page: view.page
        leftButtons: [
            Label {
                visible: !view.page.isFinished
                text: Look.text("맞은 낱말", "Right words")
                fontSize: 15
                bold: true
                color: Look.softInk
                height: 40
            },
            OptionPicker {
                objectName: "comboMacth"
                visible: !view.page.isFinished
                isEnabled: !view.page.isHomework
                options: view.page.isHomework ? [view.page.typingMatch + "%"] : { 20: "20%", 30: "30%", 40: "40%", 60: "60%" }
                option: view.page.isHomework ? "" : view.page.typingMatch
                width: 122
                onPicked: key => view.page.typingMatch = Number(key)
            },
            Label {
                visible: !view.page.isFinished
                text: Look.text("길이", "Length")
                fontSize: 15
                bold: true
                color: Look.softInk
                leftPadding: 8
                height: 40
            },
            OptionPicker {
                objectName: "comboSentenceLen"
                visible: !view.page.isFinished
                isEnabled: !view.page.isHomework
                options: view.page.isHomework ? [String(view.page.typingLength)] : { 50: "50", 60: "60", 70: "70" }
                option: view.page.isHomework ? "" : view.page.typingLength
                width: 105
                onPicked: key => view.page.typingLength = Number(key)
            },
            RepeatPicker {
                objectName: "spinRepeatCount"
                visible: !view.page.isFinished
                isUsing: !view.page.isHomework
                maxValue: 5
                text: view.page.typingRepeat
                onPicked: view.page.typingRepeat = text
            }
        ]
    }
}
