#pragma once

#include "records/TestStudy.h"
#include "support/MovedClock.h"
#include "support/TestAcademy.h"

#include <gtest/gtest.h>

/// The scripts of a contents, with so many quizzes each.
inline std::unique_ptr<KXStudyUnit> loadScripts(TestAcademy &academy, const QList<int> &quizCounts)
{
    int script = 10;
    int quiz = 0;
    for (const int count : quizCounts) {
        academy.change("insert into CT_SCRIPT_LINK_MST values (5, ?, 'N')", {++script});
        academy.change(
            "insert into CT_SCRIPT_MST (RAWID, TEXT_EN, TEXT_KR, TEXT_TIME) values (?, 'Tom', '톰', '0,1')", {script});
        for (int number = 1; number <= count; ++number) {
            academy.change("insert into CT_QUIZ_MST (RAWID, CT_SCRIPT_RAWID, QUIZ_NUM, QUIZ_TYPE, ANSWER, PIC_TYPE)"
                           " values (?, ?, ?, 'O', 'Ann', 'E1')",
                {++quiz, script, number});
        }
    }
    auto unit = std::make_unique<KXStudyUnit>();
    bool isLoaded = false;
    QObject owner;
    unit->listen(KXStudyUnit::SCRIPT_SETTING_COMPLETED, &owner, [&isLoaded](Event &) { isLoaded = true; });
    unit->getStudyUnit("5");
    EXPECT_TRUE(waitUntil([&] { return isLoaded; }));
    return unit;
}
