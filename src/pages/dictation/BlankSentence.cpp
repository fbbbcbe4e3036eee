/*
 * Hides words of a sentence and judges what is entered for them. Both public makers only choose
 * word positions; make() then rebuilds the hidden words, the answers and the boxes together, so
 * one index fits all three. An empty text in m_answers marks an open blank. inputAnswer() fills
 * the selected blank and moves on to the first open one, while select() lets the learner pick
 * another open one.
 */
#include "pages/dictation/BlankSentence.h"

#include "controls/Look.h"
#include "foundation/Chance.h"
#include "pages/dictation/HasLetters.h"
#include "study/StudyPageGroup.h"

#include <algorithm>
#include <cmath>

namespace dictation
{

namespace
{

int shareOf(qsizetype count, int persent)
{
    // Rounds to the nearest whole, halves upwards: 7 words at 60 give 4.2 and so 4, while 5 words
    // at 50 give 2.5 and so 3.
    return int(std::floor(double(count) * persent / 100 + 0.5));
}

bool beginsWithLetter(const QString &word)
{
    return hasLetters(word.first(1)) || word.startsWith('_');
}

double boxWidth(double word)
{
    constexpr double least = 83;
    return word < least ? least : word + 20;
}

} // namespace

BlankSentence::BlankSentence()
{
    make({}, {});
}

void BlankSentence::makeBlankSentence(const QString &sentence, int blankPersent)
{
    m_blankPersent = blankPersent;
    const QStringList words = sentence.split(' ');
    const int share = shareOf(words.size(), blankPersent);
    const bool isWhole = share <= 0 || words.size() == 1;
    QList<int> blanks;
    for (int i = 0; i < words.size(); ++i) {
        // hasLetters() comes first, which keeps the empty words that double spaces leave away from
        // first(1) in beginsWithLetter().
        if (hasLetters(words.at(i)) && (isWhole || blankPersent < 100 || beginsWithLetter(words.at(i))))
            blanks.append(i);
    }
    // The share is taken of all words, also those that cannot be blanked. Ten words at 60 ask for
    // 6; if only 5 have letters, all 5 are blanked.
    if (!isWhole && share < blanks.size())
        blanks = Chance::shuffled(blanks).first(share);
    make(sentence, blanks);
}

void BlankSentence::makeSpecificBlank(const QString &sentence, const QString &pattern)
{
    const QStringList words = sentence.split(' ');
    const QStringList parts = pattern.split(' ');
    // With 60 left from the last sentence, a pattern of two parts gives 1.2 and so 1: only the
    // first word is blanked, wherever the pattern has its marks.
    const bool isFirstOnly = shareOf(parts.size(), m_blankPersent) <= 1;
    QList<int> blanks;
    for (int i = 0; i < std::min(words.size(), parts.size()); ++i) {
        if (hasLetters(words.at(i)) && (isFirstOnly ? i == 0 : parts.at(i).startsWith('_')))
            blanks.append(i);
    }
    make(sentence, pattern.contains('_') ? blanks : QList<int>());
}

void BlankSentence::make(const QString &sentence, const QList<int> &blankIndexs)
{
    QList<int> blanks = blankIndexs;
    // Shuffled positions come in any order; sorting puts hidden words and answers in the order of
    // the sentence.
    std::ranges::sort(blanks);
    const QStringList words = sentence.split(' ');
    m_blankWords.clear();
    for (const int blank : std::as_const(blanks))
        m_blankWords.append(words.at(blank));
    m_answers = QStringList(m_blankWords.size());
    // The first blank, or -1 when there is none, which makes inputAnswer() reply Wrong.
    m_selected = int(m_answers.indexOf(QString()));

    const WordFlow flow{.width = 898, .gap = 12, .lineGap = 26, .boxWidth = boxWidth};
    WrappedWords *former = std::exchange(m_words, new WrappedWords(sentence, Look::font(24, true), flow, this));
    m_words->setBoxes(blanks);
    Q_EMIT changed();
    Q_EMIT made();
    if (former)
        former->deleteLater(); // after its view
}

BlankSentence::Verdict BlankSentence::inputAnswer(const QString &answer)
{
    if (m_selected < 0 || StudyPageGroup::withoutMarks(answer) != StudyPageGroup::withoutMarks(selectedWord()))
        return Verdict::Wrong;
    m_answers[m_selected] = answer;
    m_selected = int(m_answers.indexOf(QString()));
    Q_EMIT changed();
    return m_selected < 0 ? Verdict::Finish : Verdict::Answer;
}

bool BlankSentence::select(int blank)
{
    if (blank == m_selected || blank < 0 || blank >= m_answers.size() || !m_answers.at(blank).isEmpty())
        return false;
    m_selected = blank;
    Q_EMIT changed();
    return true;
}

} // namespace dictation
