#include "foundation/Chance.h"
#include "journeys/Program.h"
#include "support/MovedClock.h"
#include "support/TestAcademy.h"

#include <gtest/gtest.h>

namespace
{

struct Homework {
    const char *rawid;
    const char *contents;
    const char *essay;
    const char *quizzes; ///< what the tutor learns about them
};

/// What one process of the learner says about the study. `kept` is what the server may hold: the last save that is
/// certain, and how the study stood later on.
void follow(const QString &words, QStringList &kept)
{
    for (const QString &line : words.split('\n', Qt::SkipEmptyParts)) {
        const QString state = line.section(' ', 1);
        if (line.startsWith("resumed")) {
            EXPECT_TRUE(kept.isEmpty() || kept.contains(state)) << qPrintable(state + "\n  " + kept.join("\n  "));
            kept = {state};
        } else if (line.startsWith("saved")) {
            kept.remove(0, kept.lastIndexOf(state));
        } else {
            kept.append(state);
        }
    }
}

/// Plays a homework to its end, in as many processes as that takes, each of which lives for `turns` turns of its event
/// loop. Gives what the academy knows then.
QString outcome(const Homework &homework, const std::function<int()> &turns)
{
    TestAcademy academy;
    academy.change("update USER_HOMEWORK_TRX set OPT_HOMEWORK = '<HOMEWORK><FLOW/></HOMEWORK>'");
    QStringList kept;
    for (bool isKilled = true; isKilled;) {
        const auto learner = startProgram(LEARNER,
            {QString::number(academy.serverInfo().port), homework.contents, homework.rawid,
                QString::number(Chance::below(1'000'000)), QString::number(turns()), homework.essay});
        EXPECT_TRUE(waitUntil([&] { return learner->state() == QProcess::NotRunning; }));
        follow(QString::fromUtf8(learner->readAllStandardOutput()), kept);
        isKilled = learner->exitStatus() == QProcess::CrashExit;
        EXPECT_TRUE(isKilled || learner->exitCode() == 0);
    }
    const QVariantList values{homework.rawid};
    return academy.value(
               "select 'studies ' || count(*) || ' at ' || PROGRESS || ', points ' || STUDY_POINT || ', '"
               " || DETAIL_PROGRESS || ', ' || nvl(LC_ANSWER, '-') from USER_STUDY_TRX where USER_HOMEWORK_RAWID = ?",
               values)
        + academy.value("select ', homework at ' || PROGRESS || iif(END_DT is null, '', ' ended') from"
                        " USER_HOMEWORK_TRX where RAWID = ?",
            values)
        + academy.value("select ', ranked ' || count(*) || ': ' || USER_RAWID || COMPLETE_YN || EXCEPTION_RANK_YN"
                        " || ' ' || TOTAL_POINT || ' ' || STUDY_POINT || ' ' || DETAIL_POINT from USER_POINT_TRX"
                        " where HOMEWORK_RAWID = ?",
            values)
        + academy.value("select ', quizzes ' || LISTENING_ANSWER_CNT || ' of ' || LISTENING_ITEM_CNT || ': ' ||"
                        " nvl(QUIZE_BODY, '-') from USER_QUIZ_RPT_TRX");
}

} // namespace

TEST(Homework, KilledAgainAndAgainItLosesNothingThatWasSaved)
{
    const quint32 seed =
        qEnvironmentVariableIsSet("SEED") ? qEnvironmentVariable("SEED").toUInt() : quint32(Chance::below(1'000'000));
    std::printf("SEED=%u repeats this journey\n", seed);
    Chance::seed(seed);
    for (const Homework &homework : {Homework{"9001", "1000", "", "quizzes 0 of 0"},
             {"9002", "10000", "", "quizzes 3 of 5"}, {"9003", "11000", "9501", "quizzes 3 of 3"}}) {
        SCOPED_TRACE(homework.rawid);
        const QString undisturbed = outcome(homework, [] { return 0; });
        EXPECT_TRUE(undisturbed.startsWith("studies 1 at 100, ")) << qPrintable(undisturbed);
        EXPECT_TRUE(undisturbed.contains(", homework at 100 ended, ranked 1: 101YN ")) << qPrintable(undisturbed);
        EXPECT_TRUE(undisturbed.contains(homework.quizzes)) << qPrintable(undisturbed);
        int lives = 0;
        EXPECT_EQ(outcome(homework, [&lives] { return ++lives, 1 + Chance::below(40); }), undisturbed);
        EXPECT_GT(lives, 1);
    }
}
