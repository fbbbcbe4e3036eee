#pragma once

#include "pages/wordquiz/WordGamePage.h"
#include "popups/VariableCountDown1.h"

namespace wordquiz
{

/// Asks for the meaning of each word, or for the word of each meaning, against the clock. What was wrong is asked again
/// until nothing is.
class WordEngKorQuizPage : public wordquiz::WordGamePage
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the factory makes it")
    Q_PROPERTY(bool isEngKor READ isEngKor CONSTANT FINAL)
    Q_PROPERTY(QStringList choices READ choices NOTIFY asked FINAL)
    /// Matches what can be typed in place of a choice.
    Q_PROPERTY(QString typeable READ typeable NOTIFY asked FINAL)
    Q_PROPERTY(QString typed MEMBER m_typed NOTIFY typedChanged FINAL)
    /// The chosen one, or -1, and whether it was right.
    Q_PROPERTY(int choice MEMBER m_choice NOTIFY changed FINAL)
    Q_PROPERTY(bool isRight MEMBER m_isRight NOTIFY changed FINAL)
    /// For a moment after a wrong answer.
    Q_PROPERTY(bool isSolutionShown MEMBER m_isSolutionShown NOTIFY changed FINAL)
    Q_PROPERTY(VariableCountDown1 *countDown READ countDown CONSTANT FINAL)
    Q_PROPERTY(bool isAlerting MEMBER m_isAlerting NOTIFY changed FINAL)

    /// The words of this pass, in an order that tells nothing, with "O" or "X" for each that is answered.
    Q_PROPERTY(QStringList listedWords READ listedWords NOTIFY listed FINAL)
    Q_PROPERTY(QStringList marks READ marks NOTIFY changed FINAL)
    /// Of the last answer.
    Q_PROPERTY(int row MEMBER m_row NOTIFY changed FINAL)

public:
    enum class WordStudyType { engkor, koreng };

    WordEngKorQuizPage(const WordGameSettings &settings, WordStudyType wordStudyType);

    QUrl view() const override { return viewIn("wordquiz", "WordQuizView"); }

    bool isEngKor() const { return m_wordStudyType == WordStudyType::engkor; }
    QStringList choices() const;
    QString typeable() const;
    VariableCountDown1 *countDown() { return &m_countDown; }
    QStringList listedWords() const;
    QStringList marks() const;

    /// Counted from 0.
    Q_INVOKABLE void choose(int slot);
    /// Answers with what is typed.
    Q_INVOKABLE void enter();

Q_SIGNALS:
    void typedChanged();
    void listed();

protected:
    QList<WordEntity> wordsInPlay() const override;
    void begin(const QList<WordEntity> &words, int index) override;
    void ask() override;
    void close() override;

private:
    void correctCheck(int slot);
    void nextStudy();

    const WordStudyType m_wordStudyType;
    QList<WordEntity> m_choices;
    QString m_typed;
    int m_choice = -1;
    bool m_isRight = false;
    bool m_isSolutionShown = false;
    bool m_isAlerting = false;
    VariableCountDown1 m_countDown;

    QList<int> m_order; ///< which word stands in each row of the list
    QStringList m_marks; ///< by word
    int m_row = 0;
    QList<WordEntity> m_wrongWords;
};

} // namespace wordquiz
