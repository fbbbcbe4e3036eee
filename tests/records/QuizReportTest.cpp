/*
 * Builds quiz histories with known answers and checks the report drawn from them: how many
 * questions there were, how many were right, and the text that lists them. Listening and grammar
 * quizzes first load their unit from the sample academy, which supplies the questions. The last
 * test does without a unit and sorts the answers into rounds by their points.
 */
#include "records/QuizReport.h"

#include "records/StepAnswers.h"
#include "records/TestStudy.h"
#include "support/MovedClock.h"
#include "support/TestAcademy.h"

#include <gtest/gtest.h>

namespace
{

/// The report of a quiz of the sample academy, of which these answers are known.
QuizReportEntity reportOf(
    const QString &menu, const QString &contentsId, const QList<std::shared_ptr<UserAnswer>> &answers)
{
    const TestStudy study(menu + ' ' + menu + '/' + menu.mid(1));
    auto unit = std::make_unique<KXStudyUnit>();
    bool isLoaded = false;
    // Listening starts before the load, so its end cannot be missed; the unit goes to the study
    // once the wait is over.
    unit->listen(KXStudyUnit::SCRIPT_SETTING_COMPLETED, unit.get(), [&isLoaded](Event &) { isLoaded = true; });
    unit->getStudyUnit(contentsId);
    EXPECT_TRUE(waitUntil([&isLoaded] { return isLoaded; }));
    study->currentContents()->setStudyUnit(std::move(unit));
    const auto history = study.history(menu.mid(1));
    history->selectedQuestCount = 5;
    // The number of questions so far serves as the next id, so the ids run from "0".
    for (const auto &answer : answers)
        history->addUserAnswer(QString::number(history->stepQuestions().size()), answer);
    return QuizReport::ofHistory(*study);
}

} // namespace

TEST(QuizReport, TellsTheTutorWhatTheHistoryKnows)
{
    const TestAcademy academy;
    const auto answer = [](const char *mark, const char *text) {
        return std::make_shared<UserAnswer>(AnswerFields{.points = 5, .correct = mark, .answer = text});
    };
    const QuizReportEntity listening =
        reportOf("MLIQUIZ", "10000", {answer("T", "1"), answer("F", "3"), answer("T", "")});
    EXPECT_EQ(listening.listeningItemCnt, 5);
    EXPECT_EQ(listening.listeningAnswerCnt, 2);
    // The counts and the text differ: the third answer, which is empty, counts as right, but the
    // text shows two questions.
    EXPECT_EQ(listening.quizBody,
        "문제 : What is in the box?\r\n\n정답 : T\n학생 : 1\n\n"
        "문제 : What is the puppy's name?\r\n\n정답 : F\n학생 : 3\n\n");

    const auto grammarAnswer = std::make_shared<GrammarUserAnswer>(AnswerFields{.points = 10, .correct = "O"});
    grammarAnswer->userCorrect = "is";
    const QuizReportEntity grammar = reportOf("MGRQUIZ", "9000", {grammarAnswer});
    EXPECT_EQ(grammar.grammaItemCnt, 5);
    EXPECT_EQ(grammar.grammaAnswerCnt, 1);
    // One answer was given, yet the text lists the five questions of the quiz.
    EXPECT_EQ(grammar.quizBody.count("문제 : "), 5);
    EXPECT_TRUE(grammar.quizBody.startsWith("문제 : My puppy ____ hungry.\r\n\n정답 : is\n학생 : is\n\n"));
}

TEST(QuizReport, FindsTheRoundsOfTheQuizStepAgain)
{
    const TestStudy study("MQUIZ MQUIZ/QUIZ");
    const auto history = study.history("QUIZ");
    history->selectedQuestCount = 8;
    // The sign tells right from wrong and the size tells the round. 5 and -3 give voca 1 of 2.
    // Reading counts 10 and -5 together with the rounds after it, 4 of 6; grammar counts 15, -7
    // and the two 20s, 3 of 4; dictation has the two 20s, 2 of 2.
    for (const int points : {5, -3, 10, -5, 15, -7, 20, 20}) {
        // The ids start at 1 here and are used as answers too, so the text must end with the
        // answer 8.
        const QString id = QString::number(history->stepQuestions().size() + 1);
        history->addUserAnswer(
            id, history->createUserAnswer({.points = points, .correct = points > 0 ? "true" : "false", .answer = id}));
    }
    const QuizReportEntity report = QuizReport::ofHistory(*study);
    EXPECT_EQ(QList<double>({report.vocaAnswerCnt, report.vocaItemCnt}), QList<double>({1, 2}));
    EXPECT_EQ(QList<double>({report.readingAnswerCnt, report.readingItemCnt}), QList<double>({4, 6}));
    EXPECT_EQ(QList<double>({report.grammaAnswerCnt, report.grammaItemCnt}), QList<double>({3, 4}));
    EXPECT_EQ(QList<double>({report.dictationAnswerCnt, report.dictationItemCnt}), QList<double>({2, 2}));
    EXPECT_TRUE(report.quizBody.endsWith("학생 : 8\n\n"));
}
