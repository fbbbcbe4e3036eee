#pragma once

#include "records/TestStudy.h"
#include "support/MovedClock.h"
#include "support/TestAcademy.h"

#include <gtest/gtest.h>

/// The scripts of a contents, with so many quizzes each. Each sentence, question and example takes a second of the
/// script's sound. The answer is "Ann".
inline std::unique_ptr<KXStudyUnit> loadScripts(TestAcademy &academy, const QList<int> &quizCounts)
{
    int script = 10;
    int quiz = 0;
    for (const int count : quizCounts) {
        QString text = "Ann runs.";
        QString times = "0,1";
        academy.change("insert into CT_SCRIPT_LINK_MST values (5, ?, 'N')", {++script});
        for (int number = 1; number <= count; ++number) {
            text += "\r\n@==\r\nWho runs?\r\n#==\r\nTom\r\nAnn";
            times += QStringLiteral("\r\n\r\n%1,%2\r\n\r\n%2,%3\r\n%3,%4")
                         .arg(3 * number - 2)
                         .arg(3 * number - 1)
                         .arg(3 * number)
                         .arg(3 * number + 1);
            academy.change("insert into CT_QUIZ_MST (RAWID, CT_SCRIPT_RAWID, QUIZ_NUM, QUIZ_TYPE, ANSWER, PIC_TYPE)"
                           " values (?, ?, ?, 'O', 'Ann', 'N')",
                {++quiz, script, number});
        }
        academy.change("insert into CT_SCRIPT_MST (RAWID, TEXT_EN, TEXT_KR, TEXT_TIME) values (?, ?, '앤', ?)",
            {script, text, times});
    }
    auto unit = std::make_unique<KXStudyUnit>();
    bool isLoaded = false;
    QObject owner;
    unit->listen(KXStudyUnit::SCRIPT_SETTING_COMPLETED, &owner, [&isLoaded](Event &) { isLoaded = true; });
    unit->getStudyUnit("5");
    EXPECT_TRUE(waitUntil([&] { return isLoaded; }));
    return unit;
}
