/*
 * Takes the questions one by one through the same states: picking until all blanks are filled,
 * checking, moving on. The front of m_questions is the current one; ask() rebuilds everything that
 * belongs to it, while offer() resets just the attempt. A pick moves a word from m_buttons to the
 * end of m_picks, and its position there says which blank it fills. Guards keep the order: retry
 * before the check, one check and only when filled, the next question only after it.
 */
#include "pages/quiz/MiddleLevelReadingQuizStep4Page.h"

#include "controls/Look.h"
#include "foundation/Chance.h"
#include "media/DefaultEffectEnum.h"
#include "media/EffectPlayer.h"

namespace quiz
{

MiddleLevelReadingQuizStep4Page::MiddleLevelReadingQuizStep4Page(
    const QList<quizStep4DataEntity> &questions, int firstNumber)
    : QuizStep(firstNumber)
    , m_questions(questions)
    , m_sentence({}, Look::font(28, true), {.width = 835, .gap = 8, .lineGap = 22})
    , m_solution({}, Look::font(24, true), {.width = 835, .gap = 7, .lineGap = 15})
{
    ask();
}

void MiddleLevelReadingQuizStep4Page::ask()
{
    m_blanks.clear();
    QList<int> boxes;
    // Lone marks count here, unlike in showSentence(), whose text leaves them out. For the words
    // A, -, B with B blank, the box is 2 here and 1 there.
    int place = 0;
    for (const Word &word : std::as_const(m_questions.first().words)) {
        if (word.isBlank) {
            m_blanks.append(word);
            boxes.append(place);
        }
        ++place;
    }
    m_solution.setText(m_questions.first().textEN);
    m_solution.setBoxes(boxes);
    offer();
    newQuestion();
    Q_EMIT questionChanged();
}

/// All words lie there again, in a new order.
void MiddleLevelReadingQuizStep4Page::offer()
{
    QStringList words;
    for (const Word &blank : std::as_const(m_blanks))
        words.append(blank.word);
    if (const QString &wrong = m_questions.first().wrongAnswer; !wrong.isEmpty())
        words.append(wrong);
    // At most one word more than there are blanks, so a wrong word can be left over.
    m_buttons = Chance::shuffled(words);
    m_picks.clear();
    m_mark.clear();
    showSentence();
}

void MiddleLevelReadingQuizStep4Page::showSentence()
{
    QList<int> boxes;
    int place = 0;
    for (const Word &word : std::as_const(m_questions.first().words)) {
        // Blanks at places 1 and 3 with one pick give a box at 1 only; the other stays an open
        // blank.
        if (word.isBlank && boxes.size() < m_picks.size())
            boxes.append(place);
        place += !word.isLoneMark;
    }
    m_sentence.setText(sentenceWith(m_picks));
    m_sentence.setBoxes(boxes);
    Q_EMIT changed();
}

QString MiddleLevelReadingQuizStep4Page::sentenceWith(const QStringList &picks) const
{
    QStringList words;
    int blank = 0;
    for (const Word &word : m_questions.first().words) {
        // Blanks beyond the picks get the Blank text, so an empty list gives the sentence as it
        // was asked.
        if (word.isBlank)
            words.append(word.with(picks.value(blank++, MiddleLevelReadingQuizDataManager::Blank.toString())));
        else if (!word.isLoneMark)
            words.append(word.with(word.word));
    }
    return words.join(' ');
}

QStringList MiddleLevelReadingQuizStep4Page::fills() const
{
    QStringList fills;
    // The size of the growing list is the index of the blank, so pick 0 goes with blank 0. pick()
    // stops when all are filled, which keeps the index in range.
    for (const QString &pick : m_picks)
        fills.append(m_blanks.at(fills.size()).with(pick));
    return fills;
}

QStringList MiddleLevelReadingQuizStep4Page::solutionWords() const
{
    QStringList words;
    for (const Word &blank : m_blanks)
        words.append(blank.with(blank.word));
    return words;
}

void MiddleLevelReadingQuizStep4Page::press(int button)
{
    click();
    pick(button);
}

void MiddleLevelReadingQuizStep4Page::pick(int button)
{
    // value() gives an empty string for an index out of range, so this also guards the access
    // below.
    if (isFilled() || m_buttons.value(button).isEmpty())
        return;
    // The word is emptied, not removed, so that the other buttons keep their indexes.
    m_picks.append(std::exchange(m_buttons[button], QString()));
    showSentence();
}

void MiddleLevelReadingQuizStep4Page::reTryCurrentQuiz()
{
    if (!m_mark.isEmpty())
        return;
    click();
    offer();
}

void MiddleLevelReadingQuizStep4Page::compareQuizResult()
{
    if (!isFilled() || !m_mark.isEmpty())
        return;
    click();
    bool isRight = true;
    for (int fill = 0; fill < m_picks.size(); ++fill)
        isRight &= !isWrong(fill);
    m_mark = isRight ? "O" : "X";
    newQuestion(); // "Next" stands where "Check" was
    Q_EMIT changed();
    EffectPlayer::instance().play(isRight ? DefaultEffectEnum::ANSWER : DefaultEffectEnum::WRONG);
    // Goes out while the question is still at the front, since both texts and the number are read
    // from it.
    Q_EMIT answered({m_number, isRight, sentenceWith({}), m_questions.first().textEN, sentenceWith(m_picks)});
}

void MiddleLevelReadingQuizStep4Page::decisionNextProcess()
{
    if (m_mark.isEmpty() || isOver())
        return;
    click();
    // The last question stays in the list, because script() and others read first() even after the
    // end.
    if (m_questions.size() == 1) {
        finish();
        return;
    }
    m_questions.removeFirst();
    ++m_number;
    ask();
}

} // namespace quiz
