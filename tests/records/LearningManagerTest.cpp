#include "foundation/Const.h"
#include "records/MenuFlow.h"
#include "records/TestStudy.h"
#include "support/MovedClock.h"

#include <gtest/gtest.h>

namespace
{

const QString Menu = "MVC MVCCU/VCCU MVCMS/VCMS\nMLR MLRLU/LRLU\nMQUIZ MQUIZ/QUIZ";

/// The next menu after this one; "-" without one. Looking finds the same one.
QString next(const TestStudy &study, const QString &menuCode, const QStringList &passedOver = {})
{
    const auto step = study->getNextMenuInCurrentContents(menuCode, passedOver);
    EXPECT_EQ(study->lookForNextMenu(menuCode, passedOver), step);
    return step ? step->menuCode : "-";
}

} // namespace

TEST(LearningManager, TheMenuHasTheStepsOfTheTemplateThatAreKnownAndChosen)
{
    EXPECT_EQ(TestStudy("MVC MVCCU/VCCU MX/NONE\nMX MX/NONE\nMGRQUIZ MGRQUIZ/GQUIZ").menu(),
        "MVC MVCCU/VCCU\nMGRQUIZ MGRQUIZ/GRQUIZ");

    const TestStudy homework(Menu);
    homework.record().optionHomework =
        "<H><FLOW><LOGICALSTEP USE_YN=\"Y\"><PHYSICALSTEP USE_YN=\"Y\" STEPCD=\"LRLU\"/></LOGICALSTEP></FLOW></H>";
    homework.record().essayEntity = std::make_shared<EssayEntity>();
    homework.record().setWritingRawid("8");
    EXPECT_EQ(homework.menu(), "MLR MLRLU/LRLU\nESSAYL ESSAY/ESSAY");
    EXPECT_EQ(homework->currentContents()->studyUnit().speakLevel, "");

    TestStudy unreadable("");
    EXPECT_EQ(unreadable.menu(), "");
    const QString withoutMenu = QString(TestStudy::templateOf(Menu)).remove("MENUCD=\"MVCMS\"");
    EXPECT_FALSE(MenuStepInfo::makeMenuStepInfoByTemplate(withoutMenu, *homework));

    const TestStudy nothingChosen("MX MX/NONE");
    EXPECT_EQ(nothingChosen->getUserLearingHistoryInfoForSave().progress, 100);
}

TEST(LearningManager, ProgressIsTheMeanOfTheGroupsAndPointsAreTheSum)
{
    const TestStudy study(Menu);
    study.answer("VCCU", 2, 2);
    study.answer("VCMS", 1, 2);
    EXPECT_EQ(study->progressRate(), 25);
    study.answer("LRLU", 3, 3);
    study.history("LRLU")->selectedQuestCount = 2; // what is above 100 counts as 100
    EXPECT_DOUBLE_EQ(study->progressRate(), 175.0 / 3);
    EXPECT_EQ(study->kxPoint(), 30);
    EXPECT_EQ(study->currentMenuStep()->findParent("MVCMS")->menuCode, "MVC");
    EXPECT_EQ(study->currentMenuStep()->findParent("MVC"), nullptr);
}

TEST(LearningManager, TheBonusIsForAStudyCompletedUntilADayAfterItWasDue)
{
    MovedClock clock;
    const TestStudy study("MLR MLRLU/LRLU");
    study->bonusPointAtCompleteLearing = 150;
    study.answer("LRLU", 1, 2);
    EXPECT_EQ(study->getBonusPointAtCompleteLearing(), 0);
    study.answer("LRLU", 2, 2);
    EXPECT_EQ(study->getBonusPointAtCompleteLearing(), 150);
    Const::syncDate = SyncDate(clock.now());
    study.record().subjectDate = clock.now().addDays(-1);
    EXPECT_EQ(study->getBonusPointAtCompleteLearing(), 150);
    clock.advance(1000);
    EXPECT_EQ(study->getBonusPointAtCompleteLearing(), 0);
}

TEST(LearningManager, LeadsThroughTheGroupsAndKeepsTheQuizForLast)
{
    const TestStudy study(Menu);
    EXPECT_EQ(next(study, ""), "MVCCU");
    study.answer("VCMS", 1, 1);
    EXPECT_EQ(next(study, "MVCMS"), "MVCCU") << "its own group first, also backwards";
    EXPECT_EQ(next(study, "MVCCU", {"MVCCU"}), "MLRLU");
    study.answer("LRLU", 1, 1);
    EXPECT_EQ(next(study, "MLRLU"), "MVCCU") << "the quiz waits";
    EXPECT_EQ(next(study, "MLRLU", {"MVCCU"}), "MQUIZ");
    EXPECT_EQ(next(study, "MLRLU", {"MVCCU", "MQUIZ"}), "-");
    study.answer("VCCU", 1, 1);
    EXPECT_EQ(next(study, "MLRLU"), "MQUIZ");
    EXPECT_EQ(next(study, "MQUIZ", {"MQUIZ"}), "-");
    study.answer("QUIZ", 1, 1);
    EXPECT_EQ(next(study, "MQUIZ"), "-");
}

TEST(LearningManager, AStepThatHadNothingToAskIsNotOfferedAgain)
{
    const TestStudy study("MLR MLRLU/LRLU MVCCU/VCCU");
    study.answer("VCCU", 1, 1);
    EXPECT_EQ(next(study, "MLRLU"), "MLRLU") << "it was not started";
    study.history("LRLU")->start();
    study.history("LRLU")->end();
    EXPECT_EQ(next(study, "MLRLU"), "-");
    EXPECT_EQ(study->progressRate(), 100);
    EXPECT_EQ(study->getUserLearingHistoryInfoForSave().progress, 100);

    const QString saved = study.record().learningHistoryXML;
    const TestStudy restarted("MLR MLRLU/LRLU MVCCU/VCCU");
    restarted.record().learningHistoryXML = saved;
    EXPECT_EQ(next(restarted, ""), "-");
}

TEST(LearningManager, AHomeworkGoesOnWithWhatItsFirstQuizHasShown)
{
    const QString elementary = "MLIQUIZ MLIQUIZ/LIQUIZ\nMVC MVCCU/VCCU\nMLIVCGA MLIVCGA/LIVCGA\nMLIFOLI MLIFOLI/LIFOLI";
    const QString middle = "MVC MVCCU/VCCU\nMLIQUIZ MLIQUIZ/LIQUIZ\nMLIVCGAM MLIVCGAM/LIVCGAM\nMSP MSPSE/SPSE\n"
                           "MLIFOLIM MLIFOLIM/LIFOLIM\nMLR MLRLU/LRLU";
    const auto homework = [](const QString &menu) {
        TestStudy study(menu, StudyTypeEnum::LC);
        study.record().optionHomework = "<H><FLOW/></H>";
        study.record().essayEntity = std::make_shared<EssayEntity>();
        study.record().setWritingRawid("8");
        study->currentMenuStep();
        return study;
    };
    TestStudy study = homework(elementary);
    study->listeningMenuFlowChange(); // there are no quizzes, so all are right
    EXPECT_EQ(
        study.menu(), "MLIQUIZ MLIQUIZ/LIQUIZ\nMLISHLI MLISHLI/LISHLI\nMLIVCGA MLIVCGA/LIVCGA\nESSAYL ESSAY/ESSAY");
    study = homework(middle);
    study->listeningMenuFlowChangeMiddle();
    EXPECT_EQ(study.menu(), "MLIQUIZ MLIQUIZ/LIQUIZ\nESSAYL ESSAY/ESSAY") << "a game without an end is no homework";

    study = homework(elementary);
    MenuFlow::afterListeningQuiz(*study->currentMenuStep(), false);
    EXPECT_EQ(study.menu(),
        "MLIQUIZ MLIQUIZ/LIQUIZ\nMLIFOLI MLIFOLI/LIFOLI\nESSAYL ESSAY/ESSAY\nMLIQT MLIQT/LIQT\nMVC MVCCU/VCCU\nMLIVCGA "
        "MLIVCGA/LIVCGA");
    study = homework(middle);
    MenuFlow::afterListeningQuizMiddle(*study->currentMenuStep(), false);
    EXPECT_EQ(study.menu(),
        "MLIQUIZ MLIQUIZ/LIQUIZ\nMLR MLRLU/LRLU\nESSAYL ESSAY/ESSAY\nMLIQT MLIQT/LIQT\nMLIFOLIM MLIFOLIM/LIFOLIM\nMSP "
        "MSPSE/SPSE\n"
        "MVC MVCCU/VCCU");

    study->grammarMenuFlowChange();
    study->grammarMenuFlowChange();
    EXPECT_EQ(study.menu().count("MGRQT/GRQT"), 1);

    const TestStudy self(middle, StudyTypeEnum::LC);
    EXPECT_TRUE(self.menu().contains("LIVCGAM"));
    EXPECT_EQ(self->progressRate(), 0) << "nor does it count";
    EXPECT_EQ(self->getUserLearingHistoryInfoForSave().progress, 0);

    const TestStudy inClass(elementary, StudyTypeEnum::LC);
    const QString before = inClass.menu();
    inClass->listeningMenuFlowChange();
    inClass->grammarMenuFlowChange();
    EXPECT_EQ(inClass.menu(), before);
}
