#pragma once

#include "study/WrappedWords.h"

namespace dictation
{

/// An English sentence with some of its words blanked. One blank is selected, and answers are judged for that one.
class BlankSentence : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the page has it")
    /// The sentence with a box for each blank.
    Q_PROPERTY(WrappedWords *words MEMBER m_words NOTIFY made FINAL)
    /// What stands in the boxes; empty texts are still to be found.
    Q_PROPERTY(QStringList answers READ answers NOTIFY changed FINAL)
    Q_PROPERTY(int selectedIndex READ selectedIndex NOTIFY changed FINAL)

public:
    enum class Verdict { Wrong, Answer, Finish };

    BlankSentence();

    /// Blanks so many of a hundred words, chosen by chance. A share that comes to none blanks all.
    void makeBlankSentence(const QString &sentence, int blankPersent);
    /// Blanks the key words, which the pattern shows without their letters.
    void makeSpecificBlank(const QString &sentence, const QString &pattern);

    /// The hidden words, in the order of the sentence. None when it has nothing that can be asked.
    const QStringList &blankWords() const { return m_blankWords; }
    /// The blank to be filled next; -1 when all are.
    int selectedIndex() const { return m_selected; }
    QString selectedWord() const { return m_blankWords.value(m_selected); }
    const QStringList &answers() const { return m_answers; }

    Verdict inputAnswer(const QString &answer);
    /// False when there is nothing new to select.
    bool select(int blank);

Q_SIGNALS:
    void made();
    void changed();

private:
    void make(const QString &sentence, const QList<int> &blankIndexs);

    WrappedWords *m_words = nullptr;
    QStringList m_blankWords;
    QStringList m_answers;
    int m_selected = -1;
    int m_blankPersent = 60; ///< of the last sentence with one; few key words are too few by it
};

} // namespace dictation
