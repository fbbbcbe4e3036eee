#pragma once

#include <QStringList>

#include <optional>

namespace speaking
{

/// The words of a sentence that can be said, as they are written: those with a letter or digit of English.
QStringList sayableWords(const QString &sentence);
/// The same in lower case and without signs, each followed by a blank. Empty when there is nothing to say.
QString plainWords(const QString &sentence);

/// What the recogniser's reply says of each word; none when the reply lacks that line.
std::optional<QList<int>> scoresOf(const QString &reply);
/// Without its fraction.
int averageOf(const QList<int> &scores);
/// To the nearest whole number. Who had nothing to say made no mistake.
int nearestAverageOf(const QList<int> &scores);

/// Five levels, from 0 to 4, by their names in records.
inline const QStringList LevelNames{"Poor", "Not Enough", "Good", "Great", "Excellent"};
/// The least average of a sentence that is well said.
int passMark();
/// The level of a score or an average.
int levelOf(double score);

/// A sentence whose words have the colours of their levels, as styled text. Words below 45 are underlined, too.
/// `levels` has one for each word.
QString coloredWords(const QStringList &words, const QList<int> &scores, const QList<int> &levels);

/// After a low result the learner says the same again, but only so often in a row. The count goes on from word to word
/// and from sentence to sentence.
class ForcedRepeats
{
public:
    /// A negative number forces none.
    explicit ForcedRepeats(int most)
        : m_most(most)
    {
    }

    /// Whether this low result has him say it again.
    bool take();

private:
    const int m_most;
    int m_taken = 0;
};

} // namespace speaking
