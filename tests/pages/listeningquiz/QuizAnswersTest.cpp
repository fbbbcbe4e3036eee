/*
 * Plays a unit of four questions, one of them without examples, through QuizAnswers and reads back
 * what the learning history then holds. The tests stand in for the page: they set the learner's
 * choice on the KXQuiz itself, and QuizAnswers finds it there when it saves. One test leaves a
 * normal round and takes it up with a second object on the same history. The other asks the wrong
 * questions again and checks the shares and marks that come of it.
 */
#include "pages/listeningquiz/QuizAnswers.h"

#include "pages/listeningquiz/QuizResult.h"
#include "study/TestScripts.h"

using listeningquiz::QuizAnswers;
using listeningquiz::QuizResult;
using listeningquiz::QuizSettings;

namespace
{

/// Scripts with two, one and one questions; the third has lost its examples.
struct QuizAnswersTest : testing::Test {
    QuizAnswersTest()
    {
        study->currentContents()->setStudyUnit(loadScripts(academy, {2, 1, 1}));
        quiz(3).exampleList.clear();
    }

    KXStudyUnit &unit() const { return study->currentContents()->studyUnit(); }
    KXQuiz &quiz(int number) const
    {
        // Numbers 0 and 1 lie in the first script. From 2 on there is one question to a script, so
        // 3 leads to the script at 2.
        return number < 2 ? *unit().scriptList().first()->quizList.at(number)
                          : *unit().scriptList().at(number - 1)->quizList.first();
    }
    void answer(int number, bool isRight) const
    {
        // 1 - answerIndex is the other one of two places, so the right answer has to stand at 0 or
        // 1.
        quiz(number).userCheckIndex = isRight ? quiz(number).answerIndex : 1 - quiz(number).answerIndex;
        quiz(number).correct = isRight ? "T" : "F";
    }
    /// Each question with its mark, points and answer.
    static QString recorded(const LearningStepHistory &history)
    {
        QStringList records;
        for (const auto &question : history.stepQuestions().values()) {
            const UserAnswer &answer = *question->firstAnswer();
            // mid(1) drops the first character of the answer: question 0, "T", 10 points and the
            // rest ".Ann" make "0T10.Ann".
            records.append(question->qId + answer.correct + QString::number(answer.kxpoint()) + answer.answer.mid(1));
        }
        return records.join(' ');
    }

    MovedClock clock;
    TestAcademy academy;
    const TestStudy study{"MLIQUIZ MLIQUIZ/LIQUIZ\nMLIQT MLIQT/LIQT", StudyTypeEnum::LC};
    LearningOptions homework{LearningOptions::HomeworkLearningOption};
};

} // namespace

TEST_F(QuizAnswersTest, RecordsEachFirstAnswerOnceAndGoesOnBehindThem)
{
    const auto history = study.history("LIQUIZ");
    QuizAnswers answers(QuizSettings::of(homework, false));
    answers.begin(history);
    EXPECT_EQ(history->selectedQuestCount, 3);
    // Three questions at 10 points leave 100 over. The 120 at the end are two right answers and
    // the same 100.
    EXPECT_EQ(history->maxKXPoint, 130);
    EXPECT_FALSE(answers.saveHistory(quiz(0)));
    answer(0, true);
    answer(1, false);
    EXPECT_TRUE(answers.saveHistory(quiz(0)));
    EXPECT_TRUE(answers.saveHistory(quiz(1)));
    // A new choice for a question that is already recorded is refused, so "1F0" stays.
    answer(1, true);
    EXPECT_FALSE(answers.saveHistory(quiz(1)));
    EXPECT_EQ(recorded(*history), "0T10.Ann 1F0.Tom");

    QuizAnswers later(QuizSettings::of(homework, false));
    later.begin(history);
    EXPECT_EQ(later.firstScript(), 1);
    answer(2, true);
    EXPECT_FALSE(later.saveHistory(quiz(2))) << "the last one comes with what follows from it";
    EXPECT_EQ(later.openScript(), -1) << "nobody waits for an answer that can't be given";
    later.finish();
    EXPECT_EQ(history->progressRate(), 100);
    EXPECT_EQ(history->kxPoint(), 120);
}

TEST_F(QuizAnswersTest, AsksWrongOnesAgainEachTimeAndKeepsTheFirstAnswers)
{
    answer(0, true);
    answer(1, false);
    answer(2, false);
    const auto history = study.history("LIQT");
    for (int time = 0; time < 2; ++time) {
        QuizAnswers answers(QuizSettings::of(homework, true));
        answers.begin(history);
        EXPECT_EQ(history->selectedQuestCount, 2);
        EXPECT_EQ(history->maxKXPoint, 20);
        EXPECT_EQ(answers.scriptCount(), 2);
        EXPECT_FALSE(answers.isAsked(quiz(0)));
        EXPECT_EQ(answers.openQuiz(*unit().scriptList().first()), 1);
        quiz(1).userCheckIndex2 = quiz(1).answerIndex;
        quiz(2).userCheckIndex2 = 1 - quiz(2).answerIndex;
        answers.saveHistory(quiz(1));
        answers.saveHistory(quiz(2));
        answers.finish();
        EXPECT_EQ(recorded(*history), "1T10.Ann 2F0.Tom");
        EXPECT_EQ(history->bonusKXPoint, 0);
    }
    // One of three was right at first, two after the second try. The question without examples is
    // left out; with it the shares would be 25 and 50.
    EXPECT_EQ(QuizAnswers::answerPercentage(), 33);
    EXPECT_EQ(QuizAnswers::reAnswerPercentage(), 67);
    const QuizResult result(unit().scriptList(), 33, 67);
    EXPECT_EQ(result.scripts().first()->firstMarks, QStringList({"O", "X"}));
    // A dash marks a question that was not put to the learner, here because it was right in the
    // first round.
    EXPECT_EQ(result.scripts().first()->finalMarks, QStringList({"-", "O"}));
    EXPECT_EQ(result.scripts().at(1)->finalMarks, QStringList("X"));
    EXPECT_EQ(result.scripts().at(2)->firstMarks, QStringList("-"));

    QuizAnswers(QuizSettings::of(homework, true)).clear(*unit().scriptList().first());
    EXPECT_EQ(quiz(1).userCheckIndex2, -1);
    EXPECT_EQ(quiz(1).correct, "F");

    study->currentContents()->setStudyUnit(std::make_unique<KXStudyUnit>());
    EXPECT_EQ(QuizAnswers::answerPercentage(), 0);
}
