/*
 * Collects answers to all words first and then judges them row by row. choose() and goOn() lead
 * the learner to the next gap, and checkAnswer() starts the judging once there is none. From then
 * on judge() sets the pace by a timer and reports each result, and next() can finish the step when
 * the last row is done.
 */
#include "pages/quiz/MiddleLevelReadingQuizStep1Page.h"

#include "foundation/AsTyped.h"
#include "foundation/Chance.h"
#include "popups/NoticePopup.h"
#include "study/LineChoices.h"

#include <algorithm>

namespace quiz
{

namespace
{

constexpr int NextResultMs = 1000;
constexpr int OptionCount = 4;

QStringList optionsFor(const WordEntity &word, QStringList others)
{
    // The asked words may repeat, and the right one is among them; without this an option could
    // appear twice. If three different words are asked, two wrong ones remain, which makes three
    // options instead of four.
    others.removeDuplicates();
    others.removeAll(word.englishWord);
    const QStringList wrong = Chance::shuffled(others).first(std::min<qsizetype>(others.size(), OptionCount - 1));
    return Chance::shuffled(wrong + QStringList(word.englishWord));
}

} // namespace

MiddleLevelReadingQuizStep1Page::MiddleLevelReadingQuizStep1Page(
    const QList<WordEntity> &asked, const QList<WordEntity> &vocabulary, bool isTyped)
    : QuizStep(1)
    , m_isTyped(isTyped)
{
    for (const WordEntity &word : asked) {
        QStringList rightWords{word.englishWord};
        for (const WordEntity &other : vocabulary) {
            if (isSameText(other.koreaWord, word.koreaWord))
                rightWords.append(other.englishWord);
        }
        m_questions.append(
            new WordQuestion(word, rightWords, isTyped ? QStringList() : optionsFor(word, englishOf(asked)), this));
    }
}

QRegularExpression MiddleLevelReadingQuizStep1Page::letters() const
{
    // The hyphen is escaped because letters are added behind it; otherwise it would form a range
    // with the next one.
    QString letters = "A-Za-z.' \\-";
    for (const WordQuestion *question : m_questions)
        letters += typedLetters(question->rightWords().join(QString()));
    return QRegularExpression('[' + letters + "]*");
}

void MiddleLevelReadingQuizStep1Page::choose(WordQuestion *question, const QString &option)
{
    question->setAnswer(option);
    // During the judging, judge() decides which row is shown.
    if (!m_isJudging)
        goOn();
}

int MiddleLevelReadingQuizStep1Page::firstEmpty() const
{
    const auto isEmpty = [](const WordQuestion *question) { return question->answer().isEmpty(); };
    const auto found = std::ranges::find_if(m_questions, isEmpty);
    return found == m_questions.end() ? -1 : int(found - m_questions.begin());
}

void MiddleLevelReadingQuizStep1Page::goOn()
{
    if (const int row = firstEmpty(); row >= 0)
        Q_EMIT rowWanted(row);
}

void MiddleLevelReadingQuizStep1Page::checkAnswer()
{
    if (m_isJudging)
        return;
    click();
    if (firstEmpty() >= 0) {
        NoticePopup::opens(Popup::Owner::LearningArea, EnumPopupMode::WARNING_MODE,
            "모든 문제를 풀어야 정답확인이 가능합니다.", {}, {this, [this] { goOn(); }});
        return;
    }
    // Stays set after the last row, so the answers are judged once.
    m_isJudging = true;
    Q_EMIT stateChanged();
    judge(0);
}

// Calls itself through the timer, one row a second. The row behind the last one ends the judging,
// so a step without questions ends at once.
void MiddleLevelReadingQuizStep1Page::judge(int row)
{
    if (row == m_questions.size()) {
        m_isCorrectEnd = true;
        Q_EMIT stateChanged();
        return;
    }
    Q_EMIT rowWanted(row);
    WordQuestion &question = *m_questions.at(row);
    const bool isRight = question.judge();
    // A right choice is reported as the question's own word, even if another with the same meaning
    // was chosen. Typed text is reported as it is when right, and without outer spaces when wrong.
    const QString userAnswer = !isRight ? question.answer().trimmed()
        : m_isTyped                     ? question.answer()
                                        : question.englishWord();
    Q_EMIT answered({m_number++, isRight, question.meaning(), question.englishWord(), userAnswer});
    m_turn.later(NextResultMs, [this, row] { judge(row + 1); });
}

void MiddleLevelReadingQuizStep1Page::next()
{
    // isOver() keeps a second press from finishing the step again.
    if (!m_isCorrectEnd || isOver())
        return;
    click();
    finish();
}

} // namespace quiz
