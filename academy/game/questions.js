.pragma library

/* A part of the text that can be asked. */
const Word = /[A-Za-z0-9][A-Za-z0-9'’-]*/
const MostPieces = 7

const Meaning = "meaning", Blank = "blank", Sentence = "sentence", Order = "order"
/* how many questions of which kind, what they earn in a homework and in self-study, and what a mistake costs there */
const Rounds = [
    { kind: Meaning, count: 8, right: [5, 1], wrong: [-3, 0] },
    { kind: Blank, count: 6, right: [10, 1], wrong: [-5, 0] },
    { kind: Sentence, count: 6, right: [15, 2], wrong: [-7, 0] },
    { kind: Order, count: 5, right: [20, 3], wrong: [-10, 0] }
]
const WordsAlone = [{ kind: Meaning, count: 20, right: [5, 1], wrong: [0, 0] }]

function shuffled(list) {
    const mixed = list.slice()
    for (let left = mixed.length; left > 1; --left) {
        const other = Math.floor(Math.random() * left);
        [mixed[left - 1], mixed[other]] = [mixed[other], mixed[left - 1]]
    }
    return mixed
}

/* All of them once, in any order, before any comes again. */
function drawn(list, count) {
    const all = []
    while (list.length > 0 && all.length < count)
        all.push(...shuffled(list))
    return all.slice(0, count)
}

/* Whether two texts differ in signs, blanks and capitals only. */
function isSame(one, other) { return lettersOf(one) === lettersOf(other) }
function lettersOf(text) { return text.toLowerCase().replace(/[\s!-\/:-@\[-`{-~\u2000-\u206f\u3000-\u303f]/g, "") }

/* The right answer among up to three others. */
function choicesWith(right, others) {
    const wrong = shuffled([...new Set(others)]).filter(other => !isSame(other, right))
    return shuffled([right, ...wrong.slice(0, 3)])
}

function pairs(english, korean) {
    const all = []
    for (let i = 0; i < english.length; ++i)
        all.push({ english: english[i], korean: korean[i] })
    return all
}

function wordsOf(sentence) { return sentence.english.split(" ").filter(word => word) }
/* The places of the words that can be asked. A first word is told by its capital, so it comes only if it is the only one. */
function placesOf(words) {
    const places = [...words.keys()].filter(place => Word.test(words[place]))
    return places.length > 1 ? places.filter(place => place > 0) : places
}
function askedWords(sentence) {
    const words = wordsOf(sentence)
    return placesOf(words).map(place => words[place].match(Word)[0])
}

function meaningOf(word, words) {
    return { kind: Meaning, text: word.english, hint: "", answer: word.korean,
        choices: choicesWith(word.korean, words.filter(other => other.english !== word.english).map(other => other.korean)) }
}

function blankOf(sentence, sentences) {
    const words = wordsOf(sentence)
    const place = shuffled(placesOf(words))[0]
    const answer = words[place].match(Word)[0]
    words[place] = words[place].replace(answer, "____")
    const others = [].concat(...sentences.map(askedWords))
    return { kind: Blank, text: words.join(" "), hint: sentence.korean, answer: answer, choices: choicesWith(answer, others) }
}

/* What is equal to it in one of the languages is right as well, and so is what is equal to that. */
function wrongFor(sentence, sentences) {
    const isSameLine = (one, other) => isSame(one.english, other.english) || isSame(one.korean, other.korean)
    const right = sentences.filter(other => isSameLine(sentence, other))
    return sentences.filter(other => !right.some(same => isSameLine(same, other)))
}

function sentenceOf(sentence, sentences) {
    const others = wrongFor(sentence, sentences).map(other => other.english)
    return { kind: Sentence, text: sentence.korean, hint: "", answer: sentence.english,
        choices: choicesWith(sentence.english, others) }
}

/* Of a long sentence some words stay together. */
function orderOf(sentence) {
    const words = wordsOf(sentence)
    const pieces = []
    for (let left = Math.min(MostPieces, words.length); left > 0; --left)
        pieces.push(words.splice(0, Math.ceil(words.length / left)).join(" "))
    return { kind: Order, text: sentence.korean, hint: "", answer: pieces.join(" "), choices: shuffled(pieces) }
}

/* As many questions as the rounds have, whatever there is: what one kind lacks another one asks. */
function make(words, sentences) {
    const withWords = sentences.filter(sentence => askedWords(sentence).length > 0)
    const withOrder = sentences.filter(sentence => wordsOf(sentence).length > 1)
    const kinds = {
        [Meaning]: count => drawn(words, count).map(word => meaningOf(word, words)),
        [Blank]: count => drawn(withWords, count).map(sentence => blankOf(sentence, withWords)),
        [Sentence]: count => drawn(sentences, count).map(sentence => sentenceOf(sentence, sentences)),
        [Order]: count => drawn(withOrder, count).map(orderOf)
    }
    const questions = []
    for (const [index, round] of (sentences.length > 0 ? Rounds : WordsAlone).entries()) {
        let asked = kinds[round.kind](round.count)
        if (asked.length === 0)
            asked = kinds[Sentence](round.count)
        for (const question of asked)
            questions.push(Object.assign(question, { round: index, right: round.right, wrong: round.wrong }))
    }
    return questions
}
