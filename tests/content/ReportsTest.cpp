/*
 * An essay row goes in by SQL, is read through its query into an EssayEntity, then changed and
 * written back with DMLExecutor. The quiz report makes only the outward trip: it is inserted from
 * its entity and looked up with a select. Query and executor both answer through callbacks, so the
 * code waits on a flag with waitUntil before it looks at a result.
 */
#include "content/EssayEntity.h"
#include "content/GetEssayDataQuery.h"
#include "content/QuizReportEntity.h"
#include "link/DMLExecutor.h"
#include "support/MovedClock.h"
#include "support/TestAcademy.h"

#include <gtest/gtest.h>

namespace
{

EssayEntity essayOf(const char *writingId)
{
    QObject owner;
    EssayEntity essay;
    bool isRead = false;
    GetEssayDataQuery::getEssayInfo({&owner,
                                        [&](const QueryResultEntity &result) {
                                            // An empty result leaves the essay as it was
                                            // constructed but still ends the wait, so a missing
                                            // row shows up in the caller's comparisons and not as
                                            // a timeout.
                                            if (!result.rowset.isEmpty())
                                                essay.setData(result.rowset.first());
                                            isRead = true;
                                        }},
        writingId);
    EXPECT_TRUE(waitUntil([&] { return isRead; }));
    return essay;
}

} // namespace

TEST(EssayEntity, IsReadFromItsRowAndWrittenBack)
{
    const MovedClock clock(QDateTime(QDate(2026, 3, 2), QTime(9, 0)));
    TestAcademy academy;
    academy.change(
        "insert into WRITING_USER_TRX (RAWID, USER_HOMEWORK_RAWID, WRITING_TITLE, WRITING, WRITING_YN, DEL_YN,"
        " MIN_TEXT_LENGTH, SUBJECT_DT) values (5, 9001, 'My Kite', 'a<b<c>d>e', 'N', 'N', 20,"
        " to_date('2026-02-28', 'YYYY-MM-DD'))");
    EssayEntity essay = essayOf("5");
    EXPECT_EQ(essay.status, "WRITE");
    // Just the first bracket of each kind is turned into a square one: in a<b<c>d>e the second <
    // and the second > stay.
    EXPECT_EQ(essay.writing(), "a[b<c]d>e");
    EXPECT_EQ(essay.minTextLength, 20);
    EXPECT_EQ(essay.maxTextLength, 0);
    EXPECT_EQ(essay.today, 2);
    EXPECT_EQ(essay.subjectDate.date(), QDate(2026, 2, 28));
    EXPECT_EQ(essay.scriptPictureYn, "N");
    EXPECT_EQ(essay.essayCode, "TPC");

    essay.setWriting("I fly it.");
    essay.writingYn = "Y";
    bool isWritten = false;
    DMLExecutor executor([&](int, bool success) { isWritten = success; });
    // The first list names the columns to write, the second the column that finds the row.
    executor.addDmlEntity(DMLTypeEnums::Update, essay, {"writing", "writing_yn"}, {"rawid"});
    executor.execute();
    ASSERT_TRUE(waitUntil([&] { return isWritten; }));
    EXPECT_EQ(academy.value("select WRITING from WRITING_USER_TRX where RAWID = 5"), "I fly it.");

    // The values go into the SQL as they stand, so strings bring their own quotes and null stays
    // an SQL null. WRITING_YN is still Y from the write above.
    const struct {
        const char *checked, *rewritten, *status;
    } cases[]{{"null", "'N'", "WAIT"}, {"'1E'", "'N'", "WAIT"}, {"'2E'", "'N'", "REWRITE"}, {"'2E'", "'Y'", "END"}};
    for (const auto &[checked, rewritten, status] : cases) {
        academy.change(
            QString("update WRITING_USER_TRX set WRITING_CHECK_CD = %1, REWRITING_YN = %2").arg(checked, rewritten));
        EXPECT_EQ(essayOf("5").status, status) << checked;
    }
}

TEST(QuizReportEntity, ItsColumnsAreThoseOfTheServer)
{
    TestAcademy academy;
    QuizReportEntity report;
    report.userRawid = "101";
    report.grammaAnswerCnt = 7;
    report.quizBody = "문제 : Who?\n";
    EXPECT_TRUE(report.checkData().contains("gramma_answer_cnt : 7\n"));
    bool isWritten = false;
    DMLExecutor executor([&](int, bool success) { isWritten = success; });
    executor.addDmlEntity(DMLTypeEnums::Insert, report);
    executor.execute();
    ASSERT_TRUE(waitUntil([&] { return isWritten; }));
    // Joining both columns checks them in one select: 7 followed by the text, including its line
    // break.
    EXPECT_EQ(academy.value("select GRAMMA_ANSWER_CNT || QUIZE_BODY from USER_QUIZ_RPT_TRX where USER_RAWID = 101"),
        "7문제 : Who?\n");
}
