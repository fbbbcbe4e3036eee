#pragma once

#include "content/PicTypeEnum.h"
#include "content/QuizTypeEnum.h"
#include "downloads/DownloadData.h"
#include "foundation/LinkedHashMap.h"

#include <QStringList>

/// What names a script and its files on the server.
struct ScriptCodes {
    QString fileStem() const { return QStringList{companyCode, bookCode, chapterCode, scriptRawid}.join(u'_'); }

    QString companyCode;
    QString bookCode;
    QString chapterCode;
    QString scriptRawid;
};

/// The texts of a quiz as its script holds them: the question, then "#==" and a line for each example. The time text
/// has a line "start,end" for each of these.
struct QuizBlock {
    QString quiz;
    QString quizKr;
    QString quizDisp; ///< the text that is shown; empty when it is `quiz`
    QString quizTime;
    QString quizStored; ///< the shown text as the answer knows it, where words of it were replaced
};

/// One quiz of a script: its question, its examples with the right one among them, and the learner's answers. Filled
/// first from its row, then from its block of the script's text.
class KXQuiz
{
public:
    void setQuiz(const LinkedHashMap<> &row);
    /// Names the pictures. The row must be set already.
    void getQuizPicture(const ScriptCodes &script);
    /// Reads the block, and moves the right example to a random place when `isShuffle` and the type allow it.
    void parseQuiz(const QuizBlock &block);

    /// Whether a written answer is right, as a keyboard writes it, or the example at this position.
    bool isCorrect(const QString &value) const;
    /// No written answer can be right.
    bool acceptsNothing() const { return m_acceptedAnswers.isEmpty(); }
    bool acceptsKorean() const;
    void userAnswerClear();
    /// How many examples there are to choose from: a picture each, or a text. Without any, only typing can answer it.
    int choiceCount() const
    {
        return quizType == QuizTypeEnum::S ? 0 : int(picList.size() > 1 ? picList.size() : exampleList.size());
    }
    /// The first choice was not right, or there is none yet. A question without choices has nothing to solve.
    bool isUnsolved() const { return choiceCount() > 0 && correct != "T"; }

    QString quizRawid;
    QString version;
    int quizIndex = 0; ///< among all quizzes of the contents
    QString scriptRawid;
    int scriptQuizindex = 0; ///< among those of its script
    std::optional<QuizTypeEnum> quizType = QuizTypeEnum::O;
    bool isQuizDisplay = true; ///< whether the question is shown beside its number
    bool isShuffle = true;

    QString question;
    QString questionKr;
    QString questionSolution; ///< why the answer is right
    QStringList exampleList; ///< as shown
    QStringList exampleListKR; ///< as stored
    QString answerText;
    int answerIndex = 0; ///< of the right example

    /// Seconds within the script's sound; -1 = not given.
    double start = 0, end = 0;
    bool isCanPlay = false;
    QList<double> exampleStart, exampleEnd; ///< as many as there are examples, when any of them is heard
    bool isExampleCanPlay = false;

    PicTypeEnum picType = PicTypeEnum::N;
    int pictureCount = 0;
    QStringList picList; ///< local paths, in the order of the examples
    QList<DownloadData> quizDownloadList;

    /// The learner's choices; -1 = none. The second one counts when a wrong answer is solved again.
    int userCheckIndex = -1;
    int userCheckIndex2 = -1;
    /// "T" or "F" from the listening quiz, "O" or "X" from the grammar quiz, empty without an answer.
    QString correct;

private:
    bool hasExamples() const;
    void parseTime(const QString &quizTime);
    void shuffle();

    QStringList m_acceptedAnswers;
    QString m_description;
};
