#include "study/ScriptWalk.h"

#include "study/ScriptManager.h"
#include "study/TestScripts.h"

namespace
{

/// Four scripts of one sentence each; the first and the third have a quiz.
struct ScriptWalkTest : testing::Test {
    ScriptWalkTest()
    {
        study->currentContents()->setStudyUnit(loadScripts(academy, {1, 0, 1, 0}));
        QObject::connect(&walk, &ScriptWalk::leaving, [this] { went += QString::number(walk.index()) + ">"; });
        QObject::connect(&walk, &ScriptWalk::arrived,
            [this](bool isChosen) { went += QString::number(walk.index()) + (isChosen ? "! " : " "); });
    }
    KXStudyUnit &unit() const { return study->currentContents()->studyUnit(); }
    LearningStepHistory &history() const { return *study.history("LISHLI"); }
    void record(const QString &id) const
    {
        history().selectedQuestCount = 9;
        history().addUserAnswer(id, history().createUserAnswer({.points = 5}));
    }
    void setHomework(LCStudyCodeEnum code)
    {
        study->learningOptions().optionType = LearningOptions::HomeworkLearningOption;
        study.record().lcStudyCode = code;
    }

    MovedClock clock;
    TestAcademy academy;
    const TestStudy study{"MLISHLI MLISHLI/LISHLI", StudyTypeEnum::LC};
    ScriptWalk walk;
    QString went;
};

} // namespace

TEST_F(ScriptWalkTest, LeadsByCounterMapAndShell)
{
    walk.begin();
    walk.previous();
    walk.next();
    ScriptManager::getInstance().choose(3);
    walk.next();
    walk.previous();
    EXPECT_EQ(went, "0>1 1>3! 3>2 ");
    EXPECT_TRUE(walk.end());
    EXPECT_FALSE(walk.end());
    ScriptManager::getInstance().choose(0);
    EXPECT_EQ(went, "0>1 1>3! 3>2 ") << "the page has ended";
    walk.scriptNext();
    ScriptManager::getInstance().choose(1);
    EXPECT_EQ(went, "0>1 1>3! 3>2 0 0>1! ");
}

TEST_F(ScriptWalkTest, AHomeworkLeadsOnlyOnAndPassesOverWhatNeedsNoStudy)
{
    setHomework(LCStudyCodeEnum::ZD);
    unit().scriptList().at(2)->quizList.first()->correct = "F";
    walk.begin();
    walk.next();
    EXPECT_EQ(went, "");
    EXPECT_TRUE(walk.goOn());
    EXPECT_TRUE(walk.isLast());
    EXPECT_FALSE(walk.goOn());
    EXPECT_EQ(went, "0>2 ");
    study.answer("LISHLI", 2, 2);
    walk.previous();
    EXPECT_EQ(went, "0>2 2>0 ") << "all is done";
}

TEST_F(ScriptWalkTest, CountsWhatIsStudiedAndWhatWasRecordedBeforeTheScriptsChanged)
{
    for (const char *id : {"0.0", "0.1", "2.0"}) // the first script had two sentences
        record(id);
    EXPECT_EQ(ScriptWalk::countQuestions(history()), 5);
    setHomework(LCStudyCodeEnum::ZD);
    unit().scriptList().at(2)->quizList.first()->correct = "T"; // by now
    EXPECT_EQ(ScriptWalk::countQuestions(history()), 3);
    EXPECT_EQ(ScriptWalk::countQuestions(history(), false), 5);
}

TEST_F(ScriptWalkTest, BeginsWhereSentencesLackARecord)
{
    struct Case {
        const char *description;
        bool isHomework;
        QStringList recorded;
        int current, begins;
    };
    for (const Case &one : {Case{"chosen by the learner", false, {"0.0"}, 3, 3},
             Case{"complete, though chosen", false, {"0.0", "3.0"}, 3, 1},
             Case{"a gap before the script at hand", true, {"0.0", "2.0"}, 3, 1},
             Case{"all complete", true, {"0.0", "1.0", "2.0", "3.0"}, 2, 2}}) {
        SCOPED_TRACE(one.description);
        if (one.isHomework)
            setHomework(LCStudyCodeEnum::FD);
        history().clearStepQuestion();
        for (const QString &id : one.recorded)
            record(id);
        unit().currentScriptIndex = one.current;
        walk.seekOpen(history());
        walk.begin();
        EXPECT_EQ(walk.index(), one.begins);
    }
    EXPECT_EQ(walk.firstOpen(history()), 1);
    EXPECT_EQ(walk.lastRecorded(history()), -1) << "the last record is of another script";
    record("2.0");
    EXPECT_EQ(walk.lastRecorded(history()), 0);
    for (const char *id : {"", "2", "2.", "12.0"}) {
        history().updateLastQuestId(id);
        EXPECT_EQ(walk.lastRecorded(history()), -1) << id;
    }
}
