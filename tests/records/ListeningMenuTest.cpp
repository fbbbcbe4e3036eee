/*
 * Walks a learner through the listening menu of a unit with three scripts and checks which step
 * and which script come next. The fixture fills the sample database, loads the unit and hands it
 * to the study. afterDoing then answers a step, looks ahead, moves on and reports the result as
 * text, so a test reads as a series of moves. The index of the current script lives in the unit
 * and is shared by these calls; some tests set it by hand.
 */
#include "records/TestStudy.h"
#include "support/MovedClock.h"
#include "support/TestAcademy.h"

#include <gtest/gtest.h>

namespace
{

/// A listening contents of three scripts. Each has sentences for dictation; the first and the last have a quiz.
struct ListeningMenuTest : testing::Test {
    // The members declared below are already built when this body runs, so it can fill the
    // database and use the study.
    ListeningMenuTest()
    {
        for (const int script : {11, 12, 13}) {
            academy.change("insert into CT_SCRIPT_LINK_MST values (5, ?, 'N')", {script});
            academy.change("insert into CT_SCRIPT_MST (RAWID, TEXT_EN, TEXT_KR, TEXT_TIME) values (?, ?, '톰', ?)",
                {script, "Tom runs.\r\nAnn too.\r\n@==\r\nWho?\r\n#==\r\nTom\r\nAnn", "0,1\r\n1,2\r\n\r\n2,3"});
        }
        // Script 12 gets no quiz, so a homework that covers wrong answers has nothing to repeat
        // there.
        for (const int script : {11, 13}) {
            academy.change("insert into CT_QUIZ_MST (RAWID, CT_SCRIPT_RAWID, QUIZ_NUM, QUIZ_TYPE, ANSWER, PIC_TYPE)"
                           " values (?, ?, 1, 'O', 'Ann', 'E1')",
                {script, script});
        }
        auto unit = std::make_unique<KXStudyUnit>();
        bool isLoaded = false;
        // The listener is set before the loading starts, so that a load which finishes at once is
        // not missed. The unit is handed over after the wait, when its scripts can be used.
        unit->listen(KXStudyUnit::SCRIPT_SETTING_COMPLETED, &academy.owner, [&isLoaded](Event &) { isLoaded = true; });
        unit->getStudyUnit("5");
        EXPECT_TRUE(waitUntil([&] { return isLoaded; }));
        study->currentContents()->setStudyUnit(std::move(unit));
    }

    /// Does a step, a sentence step for the scripts up to the current one, and moves on: "menu script".
    QString afterDoing(const QString &menuCode)
    {
        // An empty code answers nothing and just asks where the study begins.
        if (!menuCode.isEmpty()) {
            const bool isOfScript = menuCode == "MLIFOLI" || menuCode == "MLIDT";
            const QStringList sentences =
                unit().sentenceIds(study->isOnlyWrongScripts(), isOfScript ? unit().currentScriptIndex : -1);
            const auto history = study.history(menuCode.mid(1));
            // The count covers the sentences of later scripts too, so a step done up to the
            // current script remains unfinished until the last one.
            history->selectedQuestCount = history->countQuestions(unit().sentenceIds(study->isOnlyWrongScripts()));
            for (const QString &sentence : sentences)
                history->modifyUserAnswer(sentence, history->createUserAnswer());
        }
        study->currentMenuStep();
        // Looking ahead must leave the script index alone and name the same step as the real move.
        // It has to come first, as the move may change the index.
        const int script = unit().currentScriptIndex;
        const auto seen = study->lookForNextMenu(menuCode, {});
        EXPECT_EQ(unit().currentScriptIndex, script);
        const auto next = study->getNextMenuInCurrentContents(menuCode);
        EXPECT_EQ(seen, next);
        return next ? next->menuCode + ' ' + QString::number(unit().currentScriptIndex) : "-";
    }
    KXStudyUnit &unit() { return study->currentContents()->studyUnit(); }

    // Declared before the study, so the database is there before the study is built and outlives
    // it. The owner, a member of the derived struct, goes before the TestAcademy base does.
    struct Academy : TestAcademy {
        QObject owner;
    } academy;
    TestStudy study{
        "MLIQUIZ MLIQUIZ/LIQUIZ\nMLIFOLI MLIFOLI/LIFOLI\nMLIDT MLIDT/LIDT\nMLISHLI MLISHLI/LISHLI", StudyTypeEnum::LC};
};

} // namespace

TEST_F(ListeningMenuTest, SentenceStepsAreDoneScriptByScriptBetweenQuizAndTheRest)
{
    QStringList way;
    QString next = afterDoing("");
    // The limit of 20 ends the loop if the steps should ever go round in circles.
    while (next != "-" && way.size() < 20) {
        way.append(next + (study->isNextMenuBGroupFirst() ? "!" : ""));
        next = afterDoing(next.section(' ', 0, 0));
    }
    EXPECT_EQ(way,
        QStringList(
            {"MLIQUIZ 0", "MLIFOLI 0", "MLIDT 0", "MLIFOLI 1!", "MLIDT 1", "MLIFOLI 2!", "MLIDT 2", "MLISHLI 2"}));
    EXPECT_EQ(study->progressRate(), 100);
}

TEST_F(ListeningMenuTest, AHomeworkMayCoverOnlyTheScriptsWithWrongAnswers)
{
    study.record().optionHomework = "<H><FLOW/></H>";
    afterDoing("MLIQUIZ");
    // Script 0 is now answered correctly and script 1 has no quiz, which leaves index 2 as the
    // first script to study.
    unit().scriptList().first()->quizList.first()->correct = "T";
    unit().currentScriptIndex = unit().getFirstScriptIndex();
    EXPECT_EQ(unit().currentScriptIndex, 2);
    EXPECT_EQ(afterDoing("MLIFOLI"), "MLIDT 2");
    EXPECT_EQ(afterDoing("MLIDT"), "MLISHLI 2");
}

TEST_F(ListeningMenuTest, AStepThatIsDoneWithAScriptStaysSoWhenThatBecomesShorter)
{
    afterDoing("MLIQUIZ");
    EXPECT_EQ(afterDoing("MLIFOLI"), "MLIDT 0");
    // The follow step was done with the longer script. One sentence less must not make it due
    // again, so the way leads on to MLIDT.
    unit().scriptList().first()->kxTextListDictation.removeLast();
    EXPECT_EQ(afterDoing("MLIQUIZ"), "MLIDT 0");
    EXPECT_EQ(afterDoing("MLIDT"), "MLIFOLI 1");
}

TEST_F(ListeningMenuTest, StepsToBePassedOverComeLast)
{
    afterDoing("MLIQUIZ");
    study.history("LIFOLI")->studySkip = "T";
    EXPECT_EQ(afterDoing("MLIQUIZ"), "MLIDT 0");
    // From the last script, MLIDT answers the sentences of the earlier scripts as well, so the
    // step is complete and the way leads to MLISHLI.
    unit().currentScriptIndex = 2;
    EXPECT_EQ(afterDoing("MLIDT"), "MLISHLI 2");
    EXPECT_FALSE(unit().isStudyFinishOutsideMic);
    afterDoing("MLISHLI");
    // Just the step that was passed over is left now, which is what sets this flag.
    EXPECT_TRUE(unit().isStudyFinishOutsideMic);
    EXPECT_EQ(afterDoing(""), "MLIFOLI 0") << "a later start takes them up from the first script";
}

TEST_F(ListeningMenuTest, AHomeworkOfOneStepBeginsWithTheFirstScript)
{
    study.record().optionHomework = "<H><FLOW/></H>";
    for (const char *group : {"MLIQUIZ", "MLIDT", "MLISHLI"})
        study->currentMenuStep()->takeSubmenu(group);
    EXPECT_EQ(afterDoing(""), "MLIFOLI 0");
    EXPECT_EQ(afterDoing("MLIFOLI"), "MLIFOLI 2") << "the second has no quiz that could be wrong";
    EXPECT_EQ(afterDoing("MLIFOLI"), "-");
    // The sentences of the second script were never answered, but they are not counted for this
    // homework either.
    EXPECT_EQ(study->progressRate(), 100);
}
