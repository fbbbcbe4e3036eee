#include "records/LearningHistoryDocument.h"
#include "records/TestStudy.h"

#include <gtest/gtest.h>

namespace
{

const QString Menu = "MLIQUIZ MLIQUIZ/LIQUIZ\nMVC MVCCU/VCCU MVCVW2/VCVW2\nMLR MLRLU/LRLU";

void answer(const TestStudy &study, const QString &stepCode, const QString &id, const QString &correct)
{
    study.history(stepCode)->addUserAnswer(
        id, std::make_shared<UserAnswer>(AnswerFields{.points = 5, .correct = correct}));
}

TestStudy restartedWith(const QString &history)
{
    TestStudy study(Menu);
    study.record().learningHistoryXML = history;
    return study;
}

} // namespace

TEST(LearningHistoryDocument, BringsTheWholeStudyBack)
{
    const TestStudy study(Menu);
    study.history("LIQUIZ")->selectedQuestCount = 3;
    answer(study, "LIQUIZ", "0", "T");
    answer(study, "LIQUIZ", "1", "F");
    answer(study, "LIQUIZ", "2", "T");
    study.answer("VCVW2", 1, 4);
    answer(study, "VCVW2", "a\r\n\t\x01\"<&" + QString(QChar(0xD800)), "O"); // XML forbids two of these
    study->recogUseData.contentsPathNum = 7;

    const UserStudyHomeworkInfo &record = study->getUserLearingHistoryInfoForSave();
    EXPECT_EQ(record.kxPoint, 25);
    EXPECT_EQ(record.progress, 41);
    EXPECT_EQ(record.lcAnswer, "1. O  2. X  3. O  ");
    EXPECT_EQ(record.detailProcess, "MLIQUIZ=100;MVC=25;MLR=0");
    EXPECT_EQ(study->currentLearningStatistics().getStatistics("VCVW2").kxpoint, 10);
    EXPECT_TRUE(record.learningHistoryXML.startsWith(
        "<nClass version=\"1.5\" save=\"0\"><ClassInfo/><StudyInfo><Lessons><Contents scriptindex=\"-1\" "
        "series_cd=\"S1\""
        " path_num=\"7\" kx=\"25\" progress=\"41\"><LogicalStep menucd=\"MLIQUIZ\" kx=\"15\""));

    const QString saved = record.learningHistoryXML;
    const TestStudy restarted = restartedWith(saved);
    EXPECT_EQ(restarted.menu(), Menu);
    EXPECT_EQ(restarted->kxPoint(), 25);
    EXPECT_EQ(restarted->getNextMenuInCurrentContents("")->menuCode, "MVCCU");
    restarted->getUserLearingHistoryInfoForSave();
    EXPECT_EQ(restarted.record().learningHistoryXML, QString(saved).replace(" score=", " koreanUse=\"X\" score="));
}

TEST(LearningHistoryDocument, DamageNeverCostsTheLearnerHisMenu)
{
    const QString oneGroup = "<nClass><C/><StudyInfo><Lessons><Contents><LogicalStep menucd=\"MVC\">%1"
                             "</LogicalStep></Contents></Lessons></StudyInfo></nClass>";
    const QString step = "<StudyStep stepcd=\"VCCU\" menucd=\"MVCCU\" kx=\"9\" current_q_id=\"0\"/>";
    const std::pair<QString, QString> cases[]{
        {oneGroup.arg(step), "MVC MVCCU/VCCU"},
        {oneGroup.arg("<StudyStep stepcd=\"GONE\" menucd=\"MX\"/>" + step), "MVC MVCCU/VCCU"},
        {oneGroup.arg("<StudyStep stepcd=\"GONE\" menucd=\"MX\"/>"), Menu},
        {oneGroup.arg(step).chopped(3), Menu},
        {"<nClass/>", Menu},
        {"<?xml version=\"1.0\"?>" + oneGroup.arg(step), Menu},
        {"", Menu},
    };
    for (const auto &[history, menu] : cases)
        EXPECT_EQ(restartedWith(history).menu(), menu) << qPrintable(history);

    const QString wild = "<StudyStep stepcd=\"VCCU\" kx=\"2147483647\" bonus_kx=\"1e300\" max_kx=\"x\" time=\"nan\""
                         " current_q_id=\"2147483647\" selected_q_count=\"-1\"/>";
    const TestStudy study = restartedWith(oneGroup.arg(wild + wild));
    EXPECT_EQ(study->getUserLearingHistoryInfoForSave().studyTime, 0);
}

TEST(LearningHistoryDocument, PagesFindWhatWasSaved)
{
    const QString history =
        "<nClass><C/><StudyInfo><Lessons><Contents><LogicalStep menucd=\"MTR\">"
        "<StudyStep stepcd=\"TRLT\" menucd=\"MTRLT\" path_num=\"1\"/>"
        "<StudyStep stepcd=\"TRLT\" menucd=\"MTRLT\" path_num=\"2\"><StudyResult><Question id=\"0.1\"><UserAnswer"
        " userHintCount=\"3\"/><UserAnswer userHintCount=\"9\"/></Question><Question><UserAnswer"
        " userHintCount=\"1,2\"/></Question></StudyResult></StudyStep></LogicalStep></Contents></Lessons></StudyInfo>"
        "</nClass>";
    const auto lessons = LearningHistoryDocument::getContentsNode(history);
    ASSERT_TRUE(lessons);
    const XmlElement *step = LearningHistoryDocument::getStudyStepNode(*lessons, "TRLT");
    ASSERT_TRUE(step);
    EXPECT_EQ(LearningHistoryDocument::getUserAnswerArr(*step, "id"), QStringList({"0.1", ""}));
    EXPECT_EQ(LearningHistoryDocument::getUserAnswerCount(*step), 2);
    EXPECT_EQ(LearningHistoryDocument::getTotalPathNum(*lessons).toString(), "1=TRLT\n2=TRLT");
    EXPECT_EQ(LearningHistoryDocument::getUseHintCount(history), 3);
    EXPECT_EQ(LearningHistoryDocument::getStudyStepNode(*lessons, "VCCU"), nullptr);
    EXPECT_FALSE(LearningHistoryDocument::getContentsNode("damaged"));
}
