pragma ComponentBehavior: Bound

import QtQuick
import learningtools.controls
import learningtools.study
import "questions.js" as Questions

/* The question at hand, and the birds that bring answers. */
FocusScope {
    id: view

    property var game
    readonly property var question: game?.question ?? null
    readonly property string kind: question?.kind ?? ""
    readonly property bool isOrder: kind === Questions.Order
    readonly property var given: game?.answers[game.current] ?? null
    readonly property bool isAnswered: given !== null
    readonly property bool isRight: given?.isRight ?? false
    /* the pieces of the sentence in the order in which they were pressed, by their places */
    property var pieces: []
    readonly property bool isWhole: isOrder && pieces.length === question.choices.length

    function title(): string {
        switch (kind) {
        case Questions.Meaning: return Look.text("단어 뜻", "Word Meaning")
        case Questions.Blank: return Look.text("빈칸 채우기", "Missing Word")
        case Questions.Sentence: return Look.text("문장 고르기", "Sentences")
        case Questions.Order: return Look.text("단어 순서", "Word Order")
        }
        return ""
    }
    function hint(): string {
        switch (kind) {
        case Questions.Meaning: return Look.text("뜻이 맞는 새를 고르세요.", "Pick the bird with its meaning.")
        case Questions.Blank: return Look.text("빈칸에 들어갈 단어를 고르세요.", "Pick the word for the blank.")
        case Questions.Sentence: return Look.text("뜻에 맞는 영어 문장을 고르세요.", "Pick the sentence that means the same.")
        case Questions.Order: return Look.text("단어를 차례로 눌러 문장을 만드세요.", "Tap the words in order.")
        }
        return ""
    }
    function choose(index: int) {
        if (isAnswered || index >= question.choices.length)
            return
        if (!isOrder)
            game.answer(question.choices[index])
        else if (!pieces.includes(index))
            pieces = pieces.concat(index)
    }
    /* a sentence is brought once it is whole, and the right one with it */
    function birds(): var {
        if (!isOrder)
            return question?.choices ?? []
        return isRight ? [given.text] : isAnswered ? [given.text, question.answer] : []
    }
    function sentence(): string { return pieces.map(index => question.choices[index]).join(" ") }
    function goOn() {
        if (isAnswered)
            game.next()
        else if (isWhole)
            game.answer(sentence())
    }

    focus: true
    onQuestionChanged: pieces = []
    Keys.onPressed: event => {
        if (event.isAutoRepeat)
            return
        if (event.key >= Qt.Key_1 && event.key <= Qt.Key_9)
            choose(event.key - Qt.Key_1)
        else if (event.key === Qt.Key_Return || event.key === Qt.Key_Enter)
            goOn()
        else
            return
        event.accepted = true
    }

    Sheet {
        x: 20
        y: 16
        width: 955
        height: 256

        SheetHead { text: view.title() }
        Label {
            text: view.hint()
            fontSize: 17
            color: Look.softInk
            x: 190
            width: 560
            height: 52
        }
        Rectangle {
            color: Look.slate
            radius: height / 2
            x: 835
            y: 10
            width: 100
            height: 32

            Label {
                objectName: "number"
                text: (view.game?.current ?? 0) + 1 + " / " + (view.game?.questions.length ?? 0)
                fontSize: 17
                bold: true
                color: Look.paper
                horizontalAlignment: Text.AlignHCenter
                anchors.fill: parent
            }
        }
        Column {
            spacing: 14
            width: parent.width - 80
            anchors { horizontalCenter: parent.horizontalCenter; verticalCenter: parent.verticalCenter; verticalCenterOffset: 26 }

            Label {
                visible: text
                text: view.question?.hint ?? ""
                color: Look.softInk
                wrapMode: Text.WordWrap
                horizontalAlignment: Text.AlignHCenter
                width: parent.width
                height: Math.min(implicitHeight, 60)
            }
            Label {
                objectName: "question"
                text: view.question?.text ?? ""
                fontSize: view.kind === Questions.Meaning ? 58 : view.isOrder ? 24 : 28
                bold: true
                wrapMode: Text.WordWrap
                horizontalAlignment: Text.AlignHCenter
                width: parent.width
                height: Math.min(implicitHeight, view.isOrder ? 70 : 110)
            }
            Label {
                visible: view.isOrder
                text: view.isOrder ? view.sentence() : ""
                fontSize: 24
                color: Look.frame
                wrapMode: Text.WordWrap
                horizontalAlignment: Text.AlignHCenter
                width: parent.width
                height: 76
            }
        }
    }
    Grid {
        readonly property bool isOfSentences: view.isOrder || view.kind === Questions.Sentence

        columns: isOfSentences ? 1 : 2
        spacing: isOfSentences ? 8 : 20
        x: 20
        y: isOfSentences ? 288 : 320

        Repeater {
            model: view.birds()

            Bird {
                required property int index
                required property string modelData

                objectName: "choice" + (index + 1)
                enabled: !view.isAnswered
                isSentence: view.isOrder || view.kind === Questions.Sentence
                number: index + 1
                answer: modelData
                selected: view.given?.text === modelData
                mark: !view.isAnswered ? "" : modelData === view.question.answer ? "O" : selected ? "X" : ""
                width: isSentence ? 955 : 467
                height: isSentence ? 74 : 110
                onClicked: view.choose(index)
            }
        }
    }
    /* at least two long pieces stand in a row, so that all lie on the screen */
    Flow {
        visible: view.isOrder && !view.isAnswered
        spacing: 11
        x: 40
        y: 296
        width: 915

        Repeater {
            model: view.isOrder ? view.question.choices : []

            NumberedTile {
                required property int index
                required property string modelData

                objectName: "choice" + (index + 1)
                opacity: view.pieces.includes(index) ? 0 : 1
                enabled: opacity === 1
                number: index + 1
                answer: modelData
                isSentence: implicitWidth > 452
                width: Math.min(implicitWidth, 452)
                height: isSentence ? 70 : 54
                onClicked: view.choose(index)
            }
        }
    }
    Label {
        visible: view.isRight && view.game.combo > 1
        text: view.isRight ? Look.text(view.game.combo + "번 연속 정답!", view.game.combo + " in a row!") : ""
        fontSize: 24
        bold: true
        x: 40
        y: 622
        height: 52
    }
    Row {
        spacing: 8
        y: 622
        anchors.horizontalCenter: parent.horizontalCenter

        TileButton {
            objectName: "btnRetry"
            visible: view.isOrder && !view.isAnswered
            enabled: view.pieces.length > 0
            icon: "again"
            text: Look.text("다시 하기", "Try Again")
            width: 176
            onClicked: view.pieces = []
        }
        TileButton {
            property bool answers: true

            objectName: "btnNext"
            visible: view.isOrder || view.isAnswered
            enabled: view.isAnswered || view.isWhole
            kind: "go"
            icon: view.isAnswered ? "next" : "check"
            iconAtEnd: view.isAnswered
            text: view.isAnswered ? Look.text("다음", "Next") : Look.text("정답 확인", "Check")
            width: 176
            onClicked: view.goOn()
        }
    }
}
