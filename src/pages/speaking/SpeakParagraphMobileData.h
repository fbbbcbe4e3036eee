#pragma once

#include "pages/speaking/SpeakTimeEntity.h"
#include "study/StudyLines.h"

#include <optional>

namespace speaking
{

/// A sentence of a paragraph, and how it was read last.
struct ParagraphSentence {
    explicit ParagraphSentence(const StudyLine &line);

    QString text() const { return words.join(' '); }
    /// The learner needn't read it again.
    bool hasPassed() const;

    QString questionId;
    QStringList words; ///< that can be said, as they are written
    double nativeTime; ///< in seconds
    int studentTime = 0; ///< likewise
    std::optional<QList<int>> scores; ///< one for each word
    bool wasAnswered = false; ///< before its paragraph was opened
};

/// Up to five sentences that are read aloud one after the other.
class SpeakParagraphMobileData : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the page has them")
    Q_PROPERTY(int paragraphIndex MEMBER paragraphIndex CONSTANT FINAL)
    Q_PROPERTY(QStringList texts READ texts CONSTANT FINAL)
    /// The same when all are judged, each word in the colour of its level.
    Q_PROPERTY(QStringList coloredTexts READ coloredTexts NOTIFY changed FINAL)
    Q_PROPERTY(int level READ level NOTIFY changed FINAL)
    /// The best that the learner has seen in a final result.
    Q_PROPERTY(int bestLevel READ bestLevel NOTIFY changed FINAL)
    /// How many words have each level, and what share that is; the shares need not add up to 100.
    Q_PROPERTY(QList<int> wordCounts READ wordCounts NOTIFY changed FINAL)
    Q_PROPERTY(QList<int> wordPercents READ wordPercents NOTIFY changed FINAL)
    Q_PROPERTY(speaking::SpeakTimeEntity times READ times NOTIFY changed FINAL)
    /// To be read again.
    Q_PROPERTY(bool isSelected MEMBER isSelected NOTIFY changed FINAL)

public:
    SpeakParagraphMobileData(int paragraphIndex, QObject *page)
        : QObject(page)
        , paragraphIndex(paragraphIndex)
    {
    }

    QStringList texts() const;
    QStringList coloredTexts() const;
    /// Of all its words, in their order.
    QList<int> scores() const;
    int level() const;
    int bestLevel() const;
    QList<int> wordCounts() const;
    QList<int> wordPercents() const;
    int studentTime() const;
    int nativeTime() const;
    SpeakTimeEntity times() const { return {studentTime(), nativeTime()}; }

    const int paragraphIndex;
    QList<ParagraphSentence> sentences;
    int bestAverage = 0; ///< that a final result has shown
    bool isSelected = true;

Q_SIGNALS:
    void changed();
};

} // namespace speaking
