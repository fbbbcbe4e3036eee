/*
 * Holds the words, times and scores of a paragraph's sentences, and derives from them what is
 * shown of it. Levels, counts and percents are worked out anew at each call from the scores of all
 * words in a row. Only the best average is stored, so it outlasts a new reading.
 */
#include "pages/speaking/SpeakParagraphMobileData.h"

#include "pages/speaking/Scoring.h"

#include <numeric>

namespace speaking
{

namespace
{

constexpr int PassMark = 26; ///< however easily the levels are reached

QList<int> levelsOf(const QList<int> &scores)
{
    QList<int> levels;
    for (const int score : scores)
        levels.append(levelOf(score));
    return levels;
}

} // namespace

ParagraphSentence::ParagraphSentence(const StudyLine &line)
    : questionId(line.questionId)
    , words(sayableWords(line.text->textEN()))
    , nativeTime(line.length() / 1000)
{
}

bool ParagraphSentence::hasPassed() const
{
    // Comparing sums avoids a rounded average: three words need 78 together. An empty list passes,
    // as 0 reaches 0, but a sentence without scores doesn't.
    return scores && std::accumulate(scores->begin(), scores->end(), 0) >= PassMark * scores->size();
}

QStringList SpeakParagraphMobileData::texts() const
{
    QStringList texts;
    for (const ParagraphSentence &sentence : sentences)
        texts.append(sentence.text());
    return texts;
}

QStringList SpeakParagraphMobileData::coloredTexts() const
{
    QStringList texts;
    for (const ParagraphSentence &sentence : sentences) {
        // A sentence without scores is left out, so the list can be shorter than texts().
        if (sentence.scores)
            texts.append(coloredWords(sentence.words, *sentence.scores, levelsOf(*sentence.scores)));
    }
    return texts;
}

QList<int> SpeakParagraphMobileData::scores() const
{
    QList<int> scores;
    for (const ParagraphSentence &sentence : sentences)
        scores += sentence.scores.value_or(QList<int>());
    return scores;
}

int SpeakParagraphMobileData::level() const
{
    // Each word weighs the same, however its sentence is long. Without words the average is 100,
    // which gives the highest level.
    return levelOf(nearestAverageOf(scores()));
}

int SpeakParagraphMobileData::bestLevel() const
{
    return levelOf(bestAverage);
}

QList<int> SpeakParagraphMobileData::wordCounts() const
{
    QList<int> counts(LevelNames.size());
    for (const int level : levelsOf(scores()))
        ++counts[level];
    return counts;
}

QList<int> SpeakParagraphMobileData::wordPercents() const
{
    QList<int> percents = wordCounts();
    // At least 1, so that a paragraph without scores doesn't divide by zero. Three words on three
    // levels give 33 each, 99 in all.
    const int all = std::max(1, std::accumulate(percents.begin(), percents.end(), 0));
    for (int &count : percents)
        count = qRound(100.0 * count / all);
    return percents;
}

int SpeakParagraphMobileData::studentTime() const
{
    return std::accumulate(sentences.begin(), sentences.end(), 0,
        [](int sum, const ParagraphSentence &sentence) { return sum + sentence.studentTime; });
}

int SpeakParagraphMobileData::nativeTime() const
{
    // Each time is rounded before it is added: twice 1.4 seconds make 2, not 3.
    return std::accumulate(sentences.begin(), sentences.end(), 0,
        [](int sum, const ParagraphSentence &sentence) { return sum + qRound(sentence.nativeTime); });
}

} // namespace speaking
