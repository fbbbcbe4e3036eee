#include "study/ScriptManager.h"

#include "study/TestScripts.h"
#include "support/Window.h"

#include <gtest/gtest.h>

TEST(ScriptManager, MarksTheScriptsAndLeadsToThem)
{
    TestAcademy academy;
    TestStudy study("MLIQUIZ MLIQUIZ/LIQUIZ", StudyTypeEnum::LC);
    study->currentContents()->setStudyUnit(loadScripts(academy, {0, 2}));
    const KXStudyUnit &unit = study->currentContents()->studyUnit();
    ScriptManager &map = ScriptManager::getInstance();
    map.init(); // not yet known to be of a listening contents
    EXPECT_EQ(map.pictures(), QStringList());
    map.visibleInit(true);
    map.init();
    EXPECT_EQ(map.pictures(), QStringList({"btn_numopt", "btn_num"}));

    const std::tuple<const char *, const char *, const char *> marks[]{
        {"F", "T", "btn_numwrong"}, {"T", "T", "btn_numanswer"}, {"T", "", "btn_num"}, {"", "T", "btn_numanswer"}};
    for (const auto &[first, second, picture] : marks) {
        const auto &quizzes = unit.scriptList().at(1)->quizList;
        quizzes.at(0)->correct = first;
        quizzes.at(1)->correct = second;
        map.setWrongIndex();
        EXPECT_EQ(map.pictures().at(1), picture) << first << second;
    }

    QList<int> chosen;
    QObject owner;
    map.listen(ScriptManager::CLICK_RETURN, &owner, [&](Event &) { chosen.append(unit.currentScriptIndex); });
    Window window("import learningtools.study\nScriptManagerView { width: 280 }", {{"map", QVariant::fromValue(&map)}});
    window.picture();
    window.click(44, 60);
    window.click(108, 60);
    study->learningOptions().optionType = LearningOptions::HomeworkLearningOption;
    map.init();
    window.click(44, 60);
    EXPECT_EQ(chosen, QList({1}));
}
