/*
 * Runs the queries for homework, classes, rankings, study rows and the word note against a sample
 * database and checks the rows they return or write. Each test first shapes the tables with plain
 * SQL through the academy, then calls a query through ask, which turns its callback into a return
 * value. The clock is moved as well, because the age of a study row decides whether it is found.
 */
#include "foundation/Const.h"
#include "records/ClassQuery.h"
#include "records/HomeworkQuery.h"
#include "records/TestStudy.h"
#include "records/UserStudyQuery.h"
#include "support/MovedClock.h"
#include "support/TestAcademy.h"

#include <gtest/gtest.h>

namespace
{

struct QueriesTest : testing::Test {
    // Waits until the callback has stored a result and returns it. If none arrives in time, the
    // caller gets an empty result, so a test fails on its values instead of hanging.
    template <typename Query, typename... Arguments> QueryResultEntity ask(Query query, const Arguments &...arguments)
    {
        std::optional<QueryResultEntity> answer;
        query({&owner, [&](const QueryResultEntity &result) { answer = result; }}, arguments...);
        waitUntil([&] { return answer.has_value(); });
        return answer.value_or(QueryResultEntity());
    }
    // The id is also stored as the study points, so a test can tell from the points which row was
    // read.
    void addStudy(int rawid, const QString &start)
    {
        academy.change("insert into USER_STUDY_TRX (RAWID, USER_HOMEWORK_RAWID, CONTENTS_RAWID, START_DT, STUDY_POINT,"
                       " QUIZ_MARK, STUDY_TMP) values (?, 9001, 1000, to_date(?, 'yyyy-mm-dd'), ?, 87.6, '<nClass/>')",
            {rawid, start, rawid});
    }

    // Declared first, so the clock is set before the academy is built and is put away after it.
    MovedClock clock;
    TestAcademy academy;
    QObject owner;
};

} // namespace

TEST_F(QueriesTest, AHomeworkComesWithItsLatestStudyRow)
{
    academy.change("update USER_HOMEWORK_TRX set CREATE_DT = to_date('2025-04-01', 'yyyy-mm-dd'), PROGRESS = '40',"
                   " START_DT = null, LC_STUDY_CD = 'FD', SUBJECT_DT = to_date('2026-03-04', 'yyyy-mm-dd')");
    const auto read = [this] {
        UserStudyHomeworkInfo record;
        // With no row found the record keeps its initial values instead of reading from an empty
        // list.
        const QueryResultEntity result = ask(HomeworkQuery::getHomeworkByRawid, QString("9001"));
        if (!result.rowset.isEmpty())
            record.setData(result.rowset.first());
        return record;
    };
    addStudy(1, "2025-03-01"); // more than 360 days ago
    UserStudyHomeworkInfo record = read();
    EXPECT_EQ(record.homeworkRawid, "9001");
    EXPECT_EQ(record.userStudyRawid, "");
    EXPECT_EQ(record.progress, 40);
    EXPECT_EQ(record.lcStudyCode, LCStudyCodeEnum::FD);
    EXPECT_FALSE(record.startDate.isValid());
    EXPECT_EQ(DateTimeApi::toString(record.subjectDate), "2026-03-04 00:00:00");

    // Rows 3 and 2 share the latest date, and 3 wins by its higher id although 2 was inserted
    // after it. Row 4 has the highest id but an older date, so the date comes first.
    addStudy(4, "2026-02-01");
    addStudy(3, "2026-02-20");
    addStudy(2, "2026-02-20");
    record = read();
    EXPECT_EQ(record.userStudyRawid, "3");
    EXPECT_EQ(record.kxPoint, 3);
    // The stored mark 87.6 is cut to 87, not rounded to 88.
    EXPECT_EQ(record.quizMark, 87);
    EXPECT_EQ(record.learningHistoryXML, "<nClass/>");
    EXPECT_EQ(ask(HomeworkQuery::getHomeworkByRawid, QString("1")).count, 0);
}

TEST_F(QueriesTest, AHomeworkKnowsNothingOfTheContentsThatItHadBefore)
{
    // Joins study id, progress and end date, so one comparison shows which of them are withheld:
    // "/0/" means no study row, no progress and no end date.
    const auto read = [this] {
        const QueryResultEntity row = ask(HomeworkQuery::getHomeworkByRawid, QString("9001"));
        return row.text("user_study_rawid") + "/" + row.text("progress") + "/" + row.text("end_dt").left(10);
    };
    academy.change("update USER_HOMEWORK_TRX set PROGRESS = 100, CREATE_DT = to_date('2026-01-01', 'yyyy-mm-dd'),"
                   " END_DT = to_date('2026-02-03', 'yyyy-mm-dd')");
    EXPECT_EQ(read(), "/100/2026-02-03") << "the academy has counted it itself";
    addStudy(1, "2026-02-01");
    EXPECT_EQ(read(), "1/100/2026-02-03");
    // The study row still belongs to contents 1000. The homework now has contents 2000, so the row
    // is not found, and the progress earned before no longer counts.
    academy.change("update USER_HOMEWORK_TRX set CONTENTS_RAWID = 2000");
    EXPECT_EQ(read(), "/0/");

    addStudy(2, "2026-02-02");
    // addStudy writes contents 1000, so the row is moved to 2000 afterwards. It now matches the
    // homework, and the stored progress counts again.
    academy.change("update USER_STUDY_TRX set CONTENTS_RAWID = 2000, STUDY_TMP = '<nClass version=\"1.5\""
                   " save=\"20260202100000\"/>' where RAWID = 2");
    EXPECT_EQ(read(), "2/100/2026-02-03");
    // Study 1 matches these contents once more, but the progress of 100 is not credited to it.
    academy.change("update USER_HOMEWORK_TRX set CONTENTS_RAWID = 1000");
    EXPECT_EQ(read(), "1/0/") << "the other was studied last";
}

TEST_F(QueriesTest, ClassOptionsAreThoseOfTheUsersOwnClasses)
{
    academy.change("insert into BOOK_MST (RAWID, BOOK_CD) values (41, 'B1')");
    academy.change("insert into CONTENTS_MST (RAWID, UNIT_LEVEL) values (5, 'B1')");
    academy.change("insert into CLASS_BOOK_LINK_MST select ACADEMY_RAWID, RAWID, 41 from CLASS_MST");
    // Each class gets its own id as its option, so the option that comes back names the class it
    // came from.
    academy.change("update CLASS_MST set STUDY_OPTION = RAWID");
    const auto options = [this](const char *user, UserTypeEnum type) {
        const auto result = ask(ClassQuery::getClassOptions, QString("1"), QString(user), type, QString("5"));
        return result.text("study_option") + "/" + QString::number(result.count);
    };
    EXPECT_EQ(options("101", UserTypeEnum::Student), "21/1");
    EXPECT_EQ(options("12", UserTypeEnum::Tutor), "22/1");
    // The same id 12 finds a class as tutor and none as student, so the user type decides where
    // the id is looked up.
    EXPECT_EQ(options("12", UserTypeEnum::Student), "/0");
    // The academy gets both classes; just the count is checked, as the test does not fix which
    // comes first.
    EXPECT_TRUE(options("1", UserTypeEnum::Academy).endsWith("/2"));
    EXPECT_EQ(ask(ClassQuery::getClassNameByHomeworkRawid, QString("9001")).text("class_name"), "거북이반");
}

TEST_F(QueriesTest, OnlyCompletedHomeworkOfTheSameDayIsRanked)
{
    const QDateTime due(QDate(2026, 3, 4), QTime(0, 0));
    academy.change("update USER_HOMEWORK_TRX set SUBJECT_DT = to_date('2026-03-04', 'yyyy-mm-dd')");
    // Learner 103 has the most points but has not completed the homework, and so must be missing
    // from the ranking. The others come with the higher points first, 120 before 90.
    for (const auto &[user, points, complete] : {std::tuple(101, 90, "Y"), {102, 120, "Y"}, {103, 150, "N"}})
        academy.change("insert into USER_POINT_TRX (RAWID, USER_RAWID, HOMEWORK_RAWID, CONTENTS_RAWID, CLASS_RAWID,"
                       " ACADEMY_RAWID, TOTAL_POINT, COMPLETE_YN) values (?, ?, 9001, 5, 21, 1, ?, ?)",
            {user, user, points, complete});
    const auto ranking = [this](const QDateTime &day) {
        QStringList learners;
        for (const auto &row :
            ask(HomeworkQuery::homeworkKXPointRanking, QString("5"), QString("21"), day, QString("1")).rowset)
            learners.append(row.text("user_rawid") + ":" + row.text("total_point"));
        return learners.join(' ');
    };
    EXPECT_EQ(ranking(due), "102:120 101:90");
    EXPECT_EQ(ranking(due.addDays(1)), "");
}

TEST_F(QueriesTest, AStudyOnAnotherKindOfMachineIsMarked)
{
    const TestStudy study("MLR MLRLU/LRLU");
    // Each case gives the machine in use, the stored code and the code expected after saving. A
    // mobile turns PC into PM, keeps MB and fills an empty code with MB; a PC leaves PM as it is.
    const std::tuple<MachineEnums, const char *, const char *> cases[]{{MachineEnums::MOBILE, "PC", "PM"},
        {MachineEnums::MOBILE, "MB", "MB"}, {MachineEnums::MOBILE, "", "MB"}, {MachineEnums::PC, "PM", "PM"}};
    study.record().userStudyRawid = "7";
    // The row has to be inserted before the updates below can find it. nvl shows a missing quiz
    // mark as "-", so the text ends in "101-".
    ask(UserStudyQuery::insertUserStudyTrx, *AppGlobalInfos::getInstance().currentUser(), study.record(),
        *study->currentContents()->contentsEntity());
    EXPECT_EQ(academy.value("select TITLE || USER_RAWID || nvl(QUIZ_MARK, '-') from USER_STUDY_TRX"), "A Day101-");
    for (const auto &[machine, stored, written] : cases) {
        Const::machineEnum = machine;
        study.record().studyMethodCd = stored;
        // The record's own save number is listed as a former one, and with it each update is
        // expected to hit exactly one row.
        study.record().formerSaveNumbers = {study.record().saveNumber};
        EXPECT_EQ(ask(UserStudyQuery::updateUserStudyTrx, study.record()).count, 1);
        EXPECT_EQ(academy.value("select STUDY_METHOD_CD from USER_STUDY_TRX"), written);
    }
}

TEST_F(QueriesTest, AWordThatDoesNotReachTheNoteLeavesTheListAgain)
{
    const TestStudy study("MLR MLRLU/LRLU");
    CacheLearningWord &words = study->cacheLearningWord;
    // The third argument asks for the word to be written to the note as well. Kite, added without
    // it, is in the list but not in the table, which holds one row. A repeated word is refused,
    // but words that differ in case are two words.
    EXPECT_TRUE(words.addCacheLearningWord("kite", "연", true));
    EXPECT_FALSE(words.addCacheLearningWord("kite", "연", true));
    EXPECT_TRUE(words.addCacheLearningWord("Kite", "연"));
    // Waits for the pending write to finish before the table is read.
    EXPECT_TRUE(waitUntil([] { return Clock::Hold::count() == 0; }));
    EXPECT_EQ(words.cacheLearningWordEn(), QStringList({"kite", "Kite"}));
    EXPECT_EQ(academy.value("select count(*) || WORD_EN || CONTENTS_RAWID from USER_WORD_NOTE_TRX"), "1kite5");

    // Without the table the next write must fail. The word boat is accepted at first and leaves
    // the list again once that failure is reported.
    academy.change("drop table USER_WORD_NOTE_TRX");
    EXPECT_TRUE(words.addCacheLearningWord("boat", "배", true));
    words.removeCacheLearningWord("kite");
    EXPECT_TRUE(waitUntil([&] { return words.cacheLearningWordEn() == QStringList("Kite"); }));
    // The Korean list has to shrink along with the English one, or meanings would stand beside the
    // wrong words.
    EXPECT_EQ(words.cacheLearningWordKr(), QStringList("연"));
}
