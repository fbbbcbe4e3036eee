pragma ComponentBehavior: Bound

import QtQuick
import learningtools.study
import "questions.js" as Questions

/*
    Word Birds, the game of the quiz step. The page that shows it sets the properties that begin with "m_", calls
    setParent() and, when the learner leaves, release(). The game tells the page every answer.
*/
FocusScope {
    id: game

    property bool m_isUser
    property bool m_isHomework
    property real m_nKxpoint
    property string m_strAcedemy_rawid
    property string m_strClass_rawid
    property string m_strUser_rawid
    property string m_strContent_rawid
    property var m_arrWordEng: []
    property var m_arrWordKor: []
    property int m_nWordCount
    property var m_arrSentenceEng: []
    property var m_arrSentenceKor: []
    property int m_nSentenceCount

    property var page: null
    property var questions: []
    /* what was answered, and whether it was right, question by question */
    property var answers: []
    property int current: 0
    readonly property var question: questions[current] ?? null
    readonly property bool isAnswered: answers.length > current
    readonly property int rightCount: answers.filter(answer => answer.isRight).length
    /* right answers without a wrong one between */
    readonly property int combo: {
        let count = 0
        while (count < answers.length && answers[answers.length - 1 - count].isRight)
            ++count
        return count
    }

    function setParent(page) { game.page = page }
    function release() {
        page = null
        enabled = false
    }

    function start() {
        questions = Questions.make(Questions.pairs(m_arrWordEng, m_arrWordKor),
            Questions.pairs(m_arrSentenceEng, m_arrSentenceKor))
        page.startGame()
        page.playSound("snd_go")
        page.askNext()
        stage.source = "Round.qml"
    }

    function answer(text: string) {
        if (isAnswered || !page)
            return
        const isRight = text === question.answer
        answers = answers.concat({ text: text, isRight: isRight })
        page.playSound(!isRight ? "snd_wrong" : combo < 2 ? "snd_right" : "snd_combo" + Math.min(combo, 10))
        const points = (isRight ? question.right : question.wrong)[m_isHomework ? 0 : 1]
        page.updateScore(answers.length, points, points, isRight ? 100 / questions.length : 0)
        if (answers.length === questions.length)
            page.reportQuiz(answers.map(answer => answer.isRight), questions.map(asked),
                questions.map(question => question.answer), answers.map(answer => answer.text))
    }

    function asked(question): string { return question.hint ? question.text + " (" + question.hint + ")" : question.text }

    function next() {
        if (!isAnswered)
            return
        page?.askNext()
        if (current + 1 < questions.length) {
            ++current
            return
        }
        page?.playSound("snd_ranking")
        stage.source = "End.qml"
    }

    objectName: "game"
    focus: true

    Scenery { anchors.fill: parent }
    Loader {
        id: stage

        focus: true
        width: 995
        height: 692
        anchors.centerIn: parent
        source: "Intro.qml"
        onLoaded: item.game = game
    }
}
