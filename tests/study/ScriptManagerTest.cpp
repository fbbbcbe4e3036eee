#include "study/ScriptManager.h"

#include "records/TestStudy.h"
#include "support/MovedClock.h"
#include "support/TestAcademy.h"
#include "support/Window.h"

#include <gtest/gtest.h>

namespace
{

/// Two scripts, the second with two quizzes.
std::unique_ptr<KXStudyUnit> loadScripts(TestAcademy &academy)
{
    for (const int script : {11, 12}) {
        academy.change("insert into CT_SCRIPT_LINK_MST values (5, ?, 'N')", {script});
        academy.change(
            "insert into CT_SCRIPT_MST (RAWID, TEXT_EN, TEXT_KR, TEXT_TIME) values (?, 'Tom', '톰', '0,1')", {script});
    }
    for (const int number : {1, 2}) {
        academy.change("insert into CT_QUIZ_MST (RAWID, CT_SCRIPT_RAWID, QUIZ_NUM, QUIZ_TYPE, ANSWER, PIC_TYPE)"
                       " values (?, 12, ?, 'O', 'Ann', 'E1')",
            {number, number});
    }
    auto unit = std::make_unique<KXStudyUnit>();
    bool isLoaded = false;
    QObject owner;
    unit->listen(KXStudyUnit::SCRIPT_SETTING_COMPLETED, &owner, [&isLoaded](Event &) { isLoaded = true; });
    unit->getStudyUnit("5");
    EXPECT_TRUE(waitUntil([&] { return isLoaded; }));
    return unit;
}

} // namespace

TEST(ScriptManager, MarksTheScriptsAndLeadsToThem)
{
    TestAcademy academy;
    TestStudy study("MLIQUIZ MLIQUIZ/LIQUIZ", StudyTypeEnum::LC);
    study->currentContents()->setStudyUnit(loadScripts(academy));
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
