#pragma once

#include "content/KXText.h"
#include "content/WordEntity.h"
#include "pages/quiz/MarkedWord.h"

#include <array>

namespace quiz
{

/// Which of the examples belongs into the blank; or, without an English sentence, which of them is the Korean one?
struct quizStep2DataEntity {
    QString quizScript; ///< in Korean
    QString quizBlankScript; ///< in English, with a blank
    QString correctAnswer;
    QStringList quizExampleList;
};

/// An English sentence whose blanks are filled in their order.
struct quizStep4DataEntity {
    struct Word : MarkedWord {
        using MarkedWord::MarkedWord;
        bool isBlank = false;
        bool isLoneMark = false; ///< a dash between words and the like, which is not asked with the sentence
    };
    QString quizeScript; ///< in Korean
    QString textEN;
    QList<Word> words; ///< of that text
    QString wrongAnswer; ///< offered beside the right ones; empty when these are enough
};

/// Makes the questions of the four-step quiz from the words and lines of a contents. Whatever can't be asked is left
/// out, so a step may have no questions.
class MiddleLevelReadingQuizDataManager
{
public:
    /// Without translated lines only words are asked.
    MiddleLevelReadingQuizDataManager(
        const QList<WordEntity> &words, const KXTextList &lines, bool haveaKrText, bool isHomeWork);

    std::array<int, 4> counts() const;
    int maxKXPoint() const;
    /// Of an answer in a step, counted from 0.
    int points(int step, bool isRight) const;

    const QList<WordEntity> &step1QuizData() const { return m_step1; }
    const QList<quizStep2DataEntity> &step2QuizData() const { return m_step2; }
    const QList<quizStep2DataEntity> &step3QuizData() const { return m_step3; }
    const QList<quizStep4DataEntity> &step4QuizData() const { return m_step4; }

    /// What stands in place of a word, however long that is.
    static constexpr QStringView Blank = u"____";

private:
    void makingVocaQuizData();
    void makingStep1QuizData();
    quizStep2DataEntity step2Question(const KXText &line, int exampleCount) const;
    quizStep2DataEntity step3Question(const KXText &line) const;
    quizStep4DataEntity step4Question(const KXText &line) const;
    QStringList offeredWords() const;

    const bool m_hasSentences;
    const bool m_isHomeWork;
    QList<WordEntity> m_words;
    KXTextList m_lines;
    QList<WordEntity> m_step1;
    QList<quizStep2DataEntity> m_step2, m_step3;
    QList<quizStep4DataEntity> m_step4;
};

} // namespace quiz
