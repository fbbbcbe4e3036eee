pragma ComponentBehavior: Bound

import QtQuick
import learningtools.controls
import learningtools.pages.quiz
import learningtools.study

/* A meaning, and below it the field for its word, or the words to choose from. */
Item {
    id: row

    required property MiddleLevelReadingQuizStep1Page step
    required property int index
    required property WordQuestion modelData
    readonly property WordQuestion question: modelData
    readonly property bool isWrong: question.mark === "X"

    width: 900
    height: 104

    Label {
        text: (row.index + 1) + "."
        fontSize: 24
        bold: true
        x: 12
        width: 36
        height: 48
    }
    WordLabel {
        word: row.question.meaning
        fontSize: 24
        bold: true
        horizontalAlignment: Text.AlignLeft
        x: 54
        width: row.width - x - 12
        height: 48
    }
    LineField {
        id: field

        objectName: "answer" + row.index
        visible: row.step.isTyped && !row.question.mark
        isJudged: true
        isEnglish: true
        activeFocusOnTab: true
        fontSize: 22
        validator: RegularExpressionValidator { regularExpression: row.step.letters }
        x: 12
        y: 48
        width: 560
        Component.onCompleted: if (visible && row.index === 0) forceActiveFocus()
        onActiveFocusChanged: if (activeFocus) row.step.rowWanted(row.index) // Tab may lead out of sight
        onTextEdited: text => row.question.answer = text
        onAccepted: row.step.goOn()
    }
    Rectangle {
        visible: row.step.isTyped && row.question.mark
        color: Look.mist
        radius: Look.tileRadius
        x: 12
        y: 48
        width: 560
        height: 44

        Row {
            spacing: 12
            x: 12
            height: parent.height

            Label { text: row.question.answer.trim(); fontSize: 22; height: parent.height }
            Label {
                objectName: "solution"
                visible: row.isWrong
                text: row.question.englishWord
                fontSize: 22
                bold: true
                color: Look.wrong
                height: parent.height
            }
        }
    }
    Row {
        property bool answers: true

        visible: !row.step.isTyped
        spacing: 20
        x: 12
        y: 48

        Repeater {
            model: row.question.options

            TileButton {
                id: option

                required property string modelData

                objectName: "option"
                text: modelData
                fontSize: 22
                selected: row.question.answer === modelData
                width: 200
                height: 46
                onClicked: row.step.choose(row.question, modelData)

                QuizMark {
                    visible: row.isWrong && row.question.isRight(option.modelData)
                    mark: "O"
                    size: 40
                    anchors { right: parent.right; rightMargin: 4; verticalCenter: parent.verticalCenter }
                }
            }
        }
    }
    Picture {
        objectName: "mark"
        visible: row.question.mark
        file: "images/common/effect_" + (row.isWrong ? "wrong" : "right") + ".png"
        width: 46
        height: 46
        x: 2
        y: 1
    }
    Rectangle {
        color: Look.line
        width: parent.width
        height: 1
        anchors.bottom: parent.bottom
    }
    Connections {
        target: row.step as QtObject

        function onRowWanted(wanted: int) {
            if (wanted === row.index && row.step.isTyped && !row.step.isJudging)
                field.forceActiveFocus()
        }
    }
}
