/*
 * Turns the text of a sentence into words to say, and the recogniser's reply into word scores from
 * 0 to 100. Averages of these scores lead to levels and coloured text. The pass mark and the
 * levels depend on the speakLevel of the current contents, which is looked up at each call.
 */
#include "pages/speaking/Scoring.h"

#include "foundation/Numbers.h"
#include "records/LearningManager.h"

#include <algorithm>
#include <array>
#include <numeric>

namespace speaking
{

namespace
{

QString plain(QString word)
{
    // "Don't" becomes "Dont"; a lone dash becomes empty, by which sayableWords() drops it.
    return word.removeIf([](QChar character) { return character.unicode() > 127 || !character.isLetterOrNumber(); });
}

/// Any other homework is judged more easily.
bool isJudgedNormally()
{
    return LearningManager::current()->currentContents()->studyUnit().speakLevel == "Normal";
}

} // namespace

QStringList sayableWords(const QString &sentence)
{
    QStringList words = sentence.split(' ');
    words.removeIf([](const QString &word) { return plain(word).isEmpty(); });
    return words;
}

QString plainWords(const QString &sentence)
{
    QString text;
    for (const QString &word : sayableWords(sentence))
        text += plain(word).toLower() + ' ';
    return text;
}

std::optional<QList<int>> scoresOf(const QString &reply)
{
    const QStringList lines = reply.split('\n');
    if (lines.size() < 3)
        return {};
    QList<int> scores;
    // The scores stand in the third line, parted by blanks. Their number isn't compared with that
    // of the words here.
    for (const QString &score : lines.at(2).split(' '))
        scores.append(std::clamp(wholeInteger(score), 0, 100));
    return scores;
}

int averageOf(const QList<int> &scores)
{
    return scores.isEmpty() ? 0 : std::accumulate(scores.begin(), scores.end(), 0) / int(scores.size());
}

int nearestAverageOf(const QList<int> &scores)
{
    constexpr int Best = 100;
    return scores.isEmpty() ? Best : qRound(std::accumulate(scores.begin(), scores.end(), 0.0) / double(scores.size()));
}

int passMark()
{
    return isJudgedNormally() ? 45 : 30;
}

int levelOf(double score)
{
    constexpr std::array Normal{26, 46, 56, 66};
    constexpr std::array Easy{16, 31, 46, 61};
    // Counts the thresholds reached: 50 has level 2 normally, but 3 when judged easily.
    return int(
        std::ranges::count_if(isJudgedNormally() ? Normal : Easy, [score](int least) { return score >= least; }));
}

QString coloredWords(const QStringList &words, const QList<int> &scores, const QList<int> &levels)
{
    static constexpr std::array Colors{"#ef4d15", "#f19170", "#00bff3", "#53749b", "#003471"};
    constexpr int LeastWithoutLine = 45;
    QStringList texts;
    for (int i = 0; i < words.size(); ++i) {
        const QString word = words.at(i).toHtmlEscaped();
        // Both values go in with one arg() call, so a "%1" within a word stays as it is.
        texts.append(QStringLiteral("<font color=\"%1\">%2</font>")
                         .arg(Colors.at(levels.at(i)), scores.at(i) < LeastWithoutLine ? "<u>" + word + "</u>" : word));
    }
    return texts.join(' ');
}

bool ForcedRepeats::take()
{
    if (m_most < 0)
        return false;
    // With a most of 2 the answers are true, true, false, and then the count starts anew; with 0
    // they are all false.
    if (m_taken == m_most) {
        m_taken = 0;
        return false;
    }
    ++m_taken;
    return true;
}

} // namespace speaking
