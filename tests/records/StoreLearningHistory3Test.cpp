/*
 * Runs the saving of a study against a scripted server that passes requests on to an academy
 * database, and checks what is left in the tables after failures, delays, restarts and a second
 * device. A test answers questions through TestStudy, sets a fate for the next request of some
 * name, saves, and then compares the ends told by the store, the names of the requests and the
 * rows. Replies or work that the server keeps back wait in a list until the test runs them, and
 * the clock is moved by hand, so the order of events is fixed.
 */
#include "records/StoreLearningHistory3.h"

#include "foundation/DateTimeApi.h"
#include "foundation/Log2File.h"
#include "globals/SaveComplete.h"
#include "link/SQLExecutor.h"
#include "records/HomeworkQuery.h"
#include "records/TestStudy.h"
#include "server/AcademyDatabase.h"
#include "support/MovedClock.h"
#include "support/ScriptedServer.h"
#include "support/TestAcademy.h"

#include <QDir>

#include <gtest/gtest.h>

namespace
{

/// A student's homework whose requests reach the real academy, unless the test decides otherwise.
struct StoreLearningHistory3Test : testing::Test {
    // Refused closes the socket before the database hears of the request, AnswerLost only after it
    // has done the work. Held does the work at once and keeps back the reply, while Late keeps
    // back the work itself and sends no reply. Denied replies with a failure and leaves the
    // database alone. Answered has to stay first, as taking a name without an entry gives the
    // value 0.
    enum Fate { Answered, Refused, AnswerLost, Held, Denied, Late };

    StoreLearningHistory3Test()
    {
        AppGlobalInfos::getInstance().setClassSeverInfo({"127.0.0.1", server.serverPort()});
        SQLExecutor::getInstance().setServerInfo(AppGlobalInfos::getInstance().classSeverInfo());
        startOver();
    }

    /// Starts the application anew: the study goes on from what the academy has.
    void restart()
    {
        // Two groups of one step each, so a step counts for 50 percent of the study and one of its
        // two answers for 25.
        study = TestStudy("MVC MVCCU/VCCU\nMLR MLRLU/LRLU");
        study->bonusPointAtCompleteLearing = 150;
        study->setStoreLearingHistory(std::make_unique<StoreLearningHistory3>());
        store().isSaveRankingInfo = store().isSaveStatisticInfo = store().isSaveQuizResultInfo = true;
        store().eventDispatcher.listen(SaveComplete::SAVE_Complete, &server,
            [this](SaveComplete &event) { ends.append(event.isSuccess ? "saved" : "failed"); });
        std::optional<QueryResultEntity> homework;
        HomeworkQuery::getHomeworkByRawid(
            {&server, [&homework](const QueryResultEntity &result) { homework = result; }}, "9001");
        waitUntil([&homework] { return homework.has_value(); });
        study.record().setData(homework->rowset.value(0));
    }
    /// And the academy has nothing yet.
    void startOver()
    {
        academy.change("delete from USER_STUDY_TRX");
        academy.change("delete from USER_POINT_TRX");
        academy.change("update USER_HOMEWORK_TRX set PROGRESS = 0, END_DT = null, CONTENTS_RAWID = 5");
        restart();
        requests.clear();
    }

    void handle(QTcpSocket &socket, const KXMessage &request)
    {
        const QString name = request.containsKey("sqlId") ? request.text("sqlId") : request.getCmd();
        requests.append(name);
        // Taking the fate removes it, so it strikes one request and a repeated one goes through.
        const Fate fate = fates.take(name);
        if (fate == Refused)
            return socket.close();
        // The request is copied because it is used long after this call. The database then works
        // at the time that the clock shows when the test runs it, not at the time of sending.
        if (fate == Late)
            return held.append([this, request] { guarded(&server, [&] { database.answer(request, clock.now()); }); });
        const QByteArray reply =
            fate == Denied ? denial(request) : database.answer(request, Clock::instance().now()).getBytes();
        if (fate == Held)
            held.append([&socket, reply] { socket.write(reply); });
        else if (fate == AnswerLost)
            socket.close();
        else
            socket.write(reply);
    }
    static QByteArray denial(const KXMessage &request)
    {
        KXMessage reply(request.getCmd());
        reply.put("result", "-1");
        return reply.getBytes();
    }

    /// Has the study saved and waits for the end.
    QString save(bool complete = false)
    {
        ends.clear();
        study->saveLearingHistory(complete);
        waitUntil([this] { return store().isComplete(); });
        // The ends are joined, so a save that told its end twice would give "saved,saved" and fail
        // the comparison.
        return ends.join(',');
    }
    IStoreHistory &store() { return *study->storeLearingHistory(); }
    QString homework() { return academy.value("select PROGRESS from USER_HOMEWORK_TRX where RAWID = 9001"); }
    QString count(const QString &table) { return academy.value("select count(*) from " + table); }

    MovedClock clock; ///< stands still, so that a lost answer is a failure and not a long wait
    TestAcademy academy;
    AcademyDatabase database{QDir(academy.filesFolder()).filePath("../academy.db")};
    QHash<QString, Fate> fates; ///< of the next request with this name
    QStringList requests;
    QList<std::function<void()>> held;
    // Stands below what its handler uses, the database, the fates and the two lists, so that they
    // exist before it and outlive it. The study comes last and is replaced by the first restart.
    ScriptedServer server{[this](QTcpSocket &socket, const KXMessage &request) { handle(socket, request); }};
    QStringList ends;
    TestStudy study{""};
};

} // namespace

TEST_F(StoreLearningHistory3Test, ASaveWritesTheStudyRowAndThenTheHomework)
{
    study.answer("VCCU", 1, 2);
    EXPECT_EQ(save(), "saved");
    study.answer("VCCU", 2, 2);
    EXPECT_EQ(save(), "saved");
    // The first save has no row yet and needs an id and an insert. The second one knows its row
    // and goes straight from the time to the update.
    EXPECT_EQ(requests,
        QStringList({"getOracleTime", "getNewUserStudyRawid", "insertUserStudyTrx", "modifyHomeworkForLearningStart",
            "getOracleTime", "updateUserStudyTrx", "modifyHomeworkForLearningStart"}));
    EXPECT_EQ(academy.value("select STUDY_POINT || ' ' || PROGRESS || ' ' || USER_HOMEWORK_RAWID || ' ' || CLASS_RAWID"
                            " || ' ' || STUDY_METHOD_CD || ' ' || length(STUDY_TMP) from USER_STUDY_TRX"),
        "10 50 9001 21 PC " + QString::number(study.record().learningHistoryXML.size()));
    EXPECT_EQ(homework(), "50");
    EXPECT_TRUE(study.record().startDate.isValid());
}

TEST_F(StoreLearningHistory3Test, EveryFailureEndsTheSaveOnceAndTheNextOneMakesUpForIt)
{
    study.answer("VCCU", 2, 2);
    study.answer("LRLU", 2, 2);
    for (const Fate fate : {Refused, AnswerLost}) {
        for (const char *name : {"getOracleTime", "getNewUserStudyRawid", "insertUserStudyTrx", "updateUserStudyTrx",
                 "modifyHomeworkForLearningStart"}) {
            // Without a row id the save asks for a new one and inserts. The update needs an id, so
            // for that name the one of the round before stays.
            if (QString(name) != "updateUserStudyTrx")
                study.record().userStudyRawid.clear();
            academy.change("delete from USER_STUDY_TRX");
            fates = {{name, fate}};
            EXPECT_EQ(save(), "failed") << name;
            EXPECT_EQ(save(), "saved") << name;
            // After a lost answer to the insert the row is already there, and the next save must
            // not add a second.
            EXPECT_EQ(count("USER_STUDY_TRX"), "1") << name;
        }
    }
}

TEST_F(StoreLearningHistory3Test, AHomeworkIsCompleteOnlyWhenItsReportWasAccepted)
{
    // From left to right: the fate of the report, the end of the first complete save, the progress
    // of the homework after it, the end of the second one and how many reports were sent in all. A
    // denied report is known to have failed and goes out again, which makes 2. When the socket
    // closes, the store can't tell Refused from AnswerLost, so in both cases it sends no second
    // report and the save fails.
    const struct {
        Fate report;
        const char *first, *homeworkThen;
        const char *second;
        int sent;
    } cases[]{
        {Answered, "saved", "100", "saved", 1},
        {Denied, "failed", "99", "saved", 2},
        {AnswerLost, "failed", "100", "failed", 1}, // who can't know doesn't send twice
        {Refused, "failed", "99", "failed", 1},
    };
    for (const auto &[report, first, homeworkThen, second, sent] : cases) {
        startOver();
        study.answer("VCCU", 2, 2);
        study.answer("LRLU", 2, 2);
        EXPECT_EQ(save(), "saved");
        EXPECT_EQ(homework(), "99") << "all answers are there, the report is not";
        fates = {{"study_finish", report}};
        EXPECT_EQ(save(true), first) << report;
        EXPECT_EQ(homework(), homeworkThen) << report;
        EXPECT_EQ(save(true), second) << report;
        EXPECT_EQ(save(), "saved") << report;
        EXPECT_EQ(requests.count("study_finish"), sent) << report;

        // the next start finds out what is missing
        restart();
        if (study->saveUnreportedHomework())
            EXPECT_TRUE(waitUntil([this] { return store().isComplete(); }));
        EXPECT_EQ(homework(), "100") << report;
        EXPECT_EQ(count("USER_POINT_TRX"), "1") << report;
    }
}

TEST_F(StoreLearningHistory3Test, TheReportHasTheRowsOfTheWholeStudy)
{
    // The homework is two days late, which gives the second Y of "YYY9001" below. The others are
    // COMPLETE_YN and HOMEWORK_YN, followed by the id of the homework.
    study.record().subjectDate = Clock::instance().now().addDays(-2);
    study.answer("VCCU", 2, 2);
    study.answer("LRLU", 2, 2);
    const auto quiz = std::make_shared<QuizReportEntity>();
    quiz->vocaItemCnt = 4;
    study->addCurrentQuizResultDataInfo(quiz);
    EXPECT_EQ(save(true), "saved");
    EXPECT_EQ(academy.value("select KX_POINT_CD || KX_POINT from USER_KX_TRX"), "HW20");
    EXPECT_EQ(academy.value("select COMPLETE_YN || EXCEPTION_RANK_YN || HOMEWORK_YN || HOMEWORK_RAWID || ' ' ||"
                            " DETAIL_POINT from USER_POINT_TRX"),
        "YYY9001 <mypoint><MVC maxpoint=\"-1\" totalpoint=\"10\"/><MLR maxpoint=\"-1\" totalpoint=\"10\"/></mypoint>");
    EXPECT_EQ(academy.value("select group_concat(STUDY_STEP_CD || KXPOINT) from USER_STUDY_RPT2_TRX"), "VCCU10,LRLU10");
    EXPECT_EQ(academy.value("select VOCA_ITEM_CNT || ' ' || LISTENING_ITEM_CNT from USER_QUIZ_RPT_TRX"), "4 0");

    // A record without a homework is reported as self study. Its total of 170 is the 20 points of
    // the four answers, which the study still has, and the bonus of 150.
    study.record() = UserStudyHomeworkInfo("5");
    EXPECT_EQ(save(true), "saved");
    EXPECT_EQ(requests.last(), "self_study_finish");
    EXPECT_EQ(
        academy.value("select EXCEPTION_RANK_YN || TOTAL_POINT from USER_POINT_TRX where HOMEWORK_YN = 'N'"), "Y170");
}

TEST_F(StoreLearningHistory3Test, SavesFollowOneAnotherAndTheLastOneTellsTheEnd)
{
    study.answer("VCCU", 1, 2);
    // The first save hangs at its first request, so both others are asked for while it runs. They
    // become one: the time is asked for twice and not three times, the wish to complete survives
    // the plain save after it, and one end is told for all.
    fates = {{"getOracleTime", Held}};
    study->saveLearingHistory(false);
    EXPECT_TRUE(waitUntil([this] { return held.size() == 1; }));
    study.answer("VCCU", 2, 2);
    study.answer("LRLU", 2, 2);
    study->saveLearingHistory(true);
    study->saveLearingHistory(false);
    held.takeFirst()();
    EXPECT_TRUE(waitUntil([this] { return store().isComplete(); }));
    EXPECT_EQ(ends, QStringList("saved"));
    EXPECT_EQ(requests.count("getOracleTime"), 2);
    EXPECT_EQ(requests.count("study_finish"), 1);
    EXPECT_EQ(homework(), "100");
}

TEST_F(StoreLearningHistory3Test, ARefusedReportIsSentAgainByTheSaveThatWaits)
{
    study.answer("VCCU", 2, 2);
    study.answer("LRLU", 2, 2);
    // The hold keeps the first save busy until the second is waiting. The denial then isn't told
    // as an end, since the waiting save sends the report once more, although it was asked for
    // without completion.
    fates = {{"study_finish", Denied}, {"getUserReportDataRawid", Held}};
    study->saveLearingHistory(true);
    EXPECT_TRUE(waitUntil([this] { return held.size() == 1; }));
    study->saveLearingHistory(false);
    held.takeFirst()();
    EXPECT_TRUE(waitUntil([this] { return store().isComplete(); }));
    EXPECT_EQ(ends, QStringList("saved"));
    EXPECT_EQ(requests.count("study_finish"), 2);
    EXPECT_EQ(homework(), "100");
}

TEST_F(StoreLearningHistory3Test, ASaveThatHangsFailsByItselfAndTheNextOneMakesUpForIt)
{
    clock.serverIsSilent = true;
    study.answer("VCCU", 2, 2);
    study.answer("LRLU", 2, 2);
    fates = {{"getOracleTime", Held}, {"insertUserStudyTrx", Held}};
    study->saveLearingHistory(true);
    EXPECT_TRUE(waitUntil([this] { return held.size() == 1; }));
    clock.advance(20'000);
    held.takeFirst()();
    EXPECT_TRUE(waitUntil([this] { return held.size() == 1; }));
    // The save has now lasted 40 seconds, but neither request has waited for more than 20, so it
    // still runs. Another 20 seconds make 40 for the insert alone, and the save gives up by
    // itself.
    clock.advance(20'000);
    study->saveLearingHistory(false);
    EXPECT_EQ(requests.count("getOracleTime"), 1) << "one save at a time, however long it takes";
    clock.advance(20'000);
    EXPECT_TRUE(waitUntil([this] { return store().isComplete(); }));
    EXPECT_EQ(ends, QStringList("saved"));
    EXPECT_EQ(count("USER_STUDY_TRX"), "1");
    EXPECT_EQ(homework(), "100") << "what the first was asked for is not forgotten";
}

TEST_F(StoreLearningHistory3Test, WhatArrivesLateNeverTakesThePlaceOfANewerSave)
{
    clock.serverIsSilent = true;
    for (const QString name :
        {"insertUserStudyTrx", "updateUserStudyTrx", "modifyHomeworkForLearningStart", "study_finish"}) {
        for (const bool isKilled : {false, true}) {
            SCOPED_TRACE(qPrintable(name + (isKilled ? " of a killed application" : "")));
            startOver();
            study.answer("VCCU", 1, 2);
            // A study without a row sends the insert, so for that name there is no save before.
            if (name != "insertUserStudyTrx")
                EXPECT_EQ(save(), "saved");
            study.answer("VCCU", 2, 2);
            if (name == "study_finish")
                study.answer("LRLU", 2, 2);
            fates = {{name, Late}};
            study->saveLearingHistory(name == "study_finish");
            EXPECT_TRUE(waitUntil([this] { return held.size() == 1; }));
            // A running application has given up the request after 40 seconds. A killed one is
            // replaced a second later, while its request is still on the way.
            clock.advance(isKilled ? 1000 : 40'000);
            if (isKilled)
                restart();
            EXPECT_TRUE(waitUntil([this] { return store().isComplete(); }));

            study.answer("VCCU", 2, 2);
            study.answer("LRLU", 2, 2);
            EXPECT_EQ(save(), "saved");
            restart();
            EXPECT_EQ(save(true), "saved");
            clock.advance(1000);
            // The old request reaches the database only now, after two newer saves and with the
            // clock a second past them. It must neither take back the progress nor leave a second
            // point row.
            held.takeFirst()();
            restart();
            study->currentMenuStep();
            EXPECT_EQ(study->progressRate(), 100);
            EXPECT_EQ(homework(), "100");
            EXPECT_EQ(count("USER_POINT_TRX"), "1");
        }
    }
}

TEST_F(StoreLearningHistory3Test, WhatAKilledRunSentKeepsTheNextOneFromNothing)
{
    clock.serverIsSilent = true;
    for (const char *name : {"insertUserStudyTrx", "updateUserStudyTrx"}) {
        SCOPED_TRACE(name);
        startOver();
        if (QString(name) == "updateUserStudyTrx")
            EXPECT_EQ(save(), "saved");
        study.answer("VCCU", 1, 2);
        fates = {{name, Late}};
        study->saveLearingHistory(false);
        EXPECT_TRUE(waitUntil([this] { return held.size() == 1; }));
        clock.advance(1000);
        restart();
        held.takeFirst()(); // after the study has been read
        study.answer("VCCU", 2, 2);
        study.answer("LRLU", 2, 2);
        // The new run has read the study without the row, or with the row as it was before the
        // update. Its save still has to end in that one row and must not take the late request for
        // another device.
        EXPECT_EQ(save(true), "saved");
        EXPECT_EQ(academy.value("select count(*) || ' at ' || PROGRESS from USER_STUDY_TRX"), "1 at 100");
    }
}

TEST_F(StoreLearningHistory3Test, AfterThousandsOfFailedSavesTheNextOneReachesItsRow)
{
    clock.serverIsSilent = true;
    for (const bool isKilled : {false, true}) {
        for (const bool firstArrives : {false, true}) {
            SCOPED_TRACE(QStringLiteral("%1 %2").arg(isKilled).arg(firstArrives).toStdString());
            startOver();
            EXPECT_EQ(save(), "saved");
            fates = {{"updateUserStudyTrx", Late}};
            study->saveLearingHistory(false);
            EXPECT_TRUE(waitUntil([this] { return held.size() == 1; }));
            clock.advance(40'000);
            EXPECT_TRUE(waitUntil([this] { return store().isComplete(); }));
            // Does to the record what thousands of failed saves would, without sending them: the
            // number in use joins the former ones and the next is 10'000 higher. The first update
            // is still held, so if it arrives, it brings a state from before all of them.
            for (int i = 0; i < 5000; ++i) {
                study.record().formerSaveNumbers.append(study.record().saveNumber);
                study.record().saveNumber += 10'000;
            }
            clock.advance(5'000'000);
            fates = {{"updateUserStudyTrx", Refused}};
            EXPECT_EQ(save(), "failed");

            if (isKilled)
                restart();
            // Taken in every round, even where it is not run, so that the next round waits for its
            // own request.
            const auto first = held.takeFirst();
            if (firstArrives)
                first();
            study.answer("VCCU", 2, 2);
            study.answer("LRLU", 2, 2);
            EXPECT_EQ(save(true), "saved");
            EXPECT_EQ(academy.value("select count(*) || ' at ' || PROGRESS from USER_STUDY_TRX"), "1 at 100");
        }
    }
}

TEST_F(StoreLearningHistory3Test, OfTwoDevicesOnlyTheOneThatWentOnSaves)
{
    for (const bool hadBegun : {false, true}) {
        SCOPED_TRACE(hadBegun);
        startOver();
        if (hadBegun) {
            study.answer("VCCU", 1, 2);
            EXPECT_EQ(save(), "saved");
            restart();
        }
        // The copy plays the second device, which read the study in the same state and knows
        // nothing of the saves that follow.
        const UserStudyHomeworkInfo ofTablet = study.record();
        study.answer("VCCU", 2, 2);
        study.answer("LRLU", 2, 2);
        EXPECT_EQ(save(true), "saved");

        study.record() = ofTablet;
        EXPECT_EQ(save(), "failed");
        EXPECT_TRUE(store().isOvertaken());
        // Once overtaken, the store fails a save without sending anything.
        requests.clear();
        EXPECT_EQ(save(), "failed");
        EXPECT_TRUE(requests.isEmpty());
        EXPECT_EQ(homework(), "100");
        EXPECT_EQ(academy.value("select count(*) || ' at ' || PROGRESS from USER_STUDY_TRX"), "1 at 100");
    }
}

TEST_F(StoreLearningHistory3Test, ADatabaseThatWasSetBackIsNoOtherDevice)
{
    // Each statement takes the backup as its one parameter. The first writes it back, with the 25
    // percent that belong to one of four answers. The other two match the row because the text in
    // it is newer than the backup. The last one turns it into a row of homework 9002, so the final
    // count looks at 9001 only.
    const struct {
        const char *name, *setBack;
    } cases[]{
        {"an older save", "update USER_STUDY_TRX set STUDY_TMP = ?, PROGRESS = 25"},
        {"no row", "delete from USER_STUDY_TRX where STUDY_TMP <> ?"},
        {"a row of another learner",
            "update USER_STUDY_TRX set USER_HOMEWORK_RAWID = 9002, USER_RAWID = 102,"
            " STUDY_TMP = '<nClass/>' where STUDY_TMP <> ?"},
    };
    for (const auto &[name, setBack] : cases) {
        for (const bool hasJustBegun : {false, true}) {
            for (const bool goesOnElsewhere : {false, true}) {
                SCOPED_TRACE(QStringLiteral("%1 %2 %3").arg(name).arg(hasJustBegun).arg(goesOnElsewhere).toStdString());
                startOver();
                study.answer("VCCU", 1, 2);
                EXPECT_EQ(save(), "saved");
                const QString backup = academy.value("select STUDY_TMP from USER_STUDY_TRX");
                study.answer("VCCU", 2, 2);
                EXPECT_EQ(save(), "saved");
                study.answer("LRLU", 1, 2);
                EXPECT_EQ(save(), "saved");
                if (hasJustBegun)
                    restart();

                academy.change(setBack, {backup});
                clock.advance(60'000);
                // Another device that goes on from the database as it was set back is a real one:
                // after its save the older record is overtaken.
                if (goesOnElsewhere) {
                    const UserStudyHomeworkInfo ofTablet = study.record();
                    restart();
                    EXPECT_EQ(save(), "saved");
                    study.record() = ofTablet;
                    EXPECT_EQ(save(), "failed");
                    EXPECT_TRUE(store().isOvertaken());
                    continue;
                }
                study.answer("LRLU", 2, 2);
                EXPECT_EQ(save(), "saved");
                EXPECT_EQ(save(true), "saved");
                restart();
                study->currentMenuStep();
                EXPECT_EQ(study->progressRate(), 100);
                EXPECT_EQ(academy.value("select count(*) || ' at ' || PROGRESS from USER_STUDY_TRX"
                                        " where USER_HOMEWORK_RAWID = 9001"),
                    "1 at 100");
            }
        }
    }
}

TEST_F(StoreLearningHistory3Test, OfTwoDevicesThatBeganAtTheSameMomentTheOneThatSavedLastGoesOn)
{
    const UserStudyHomeworkInfo unsaved = study.record();
    EXPECT_EQ(save(), "saved");
    const UserStudyHomeworkInfo first = study.record();
    clock.advance(1000);
    academy.change("update USER_STUDY_TRX set CONTENTS_RAWID = 4"); // the second has looked before it was there
    study.record() = unsaved;
    EXPECT_EQ(save(), "saved");
    // With contents 4 the first row wasn't found, so the second device inserted its own. Now both
    // have 5 again, and of the two rows the one saved a second later wins.
    academy.change("update USER_STUDY_TRX set CONTENTS_RAWID = 5");
    EXPECT_EQ(count("USER_STUDY_TRX"), "2");
    EXPECT_EQ(save(), "saved");
    study.record() = first;
    EXPECT_EQ(save(), "failed");
    EXPECT_TRUE(store().isOvertaken());
}

TEST_F(StoreLearningHistory3Test, AHomeworkThatGetsOtherContentsBeginsAnew)
{
    for (const QString report : {"first", "second"}) {
        study.answer("VCCU", 2, 2);
        study.answer("LRLU", 2, 2);
        EXPECT_EQ(save(true), "saved");
        EXPECT_EQ(homework(), "100");
        EXPECT_EQ(count("USER_POINT_TRX"), report == "first" ? "1" : "2");

        // Moves the old rows to other contents instead of giving the homework new ones, which
        // looks the same to a study whose contents have the id 5. Subtracting 1 rather than
        // setting a value keeps the rounds apart: the first rows go from 5 to 4 and then to 3.
        academy.change("update USER_STUDY_TRX set CONTENTS_RAWID = CONTENTS_RAWID - 1");
        academy.change("update USER_POINT_TRX set CONTENTS_RAWID = CONTENTS_RAWID - 1");
        restart();
        study->currentMenuStep();
        EXPECT_EQ(study->progressRate(), 0);
        EXPECT_FALSE(study.record().endDate.isValid());

        study.answer("VCCU", 1, 2);
        EXPECT_EQ(save(), "saved");
        restart();
        EXPECT_FALSE(study.record().endDate.isValid()) << "the new contents isn't complete";
    }
}

TEST_F(StoreLearningHistory3Test, AHomeworkThatWasCompleteInTimeStaysSo)
{
    for (const Fate report : {Answered, Refused}) {
        startOver();
        academy.change("update USER_HOMEWORK_TRX set SUBJECT_DT = ?", {clock.now()});
        restart();
        study.answer("VCCU", 2, 2);
        study.answer("LRLU", 2, 2);
        fates = {{"study_finish", report}};
        save(true);
        // Taken before the clock moves on by three days. Both end dates must keep this time, even
        // if the report only goes out after those days.
        const QString end = DateTimeApi::toString(clock.now());

        clock.advance(3 * 24 * 60 * 60 * 1000);
        restart();
        study->saveUnreportedHomework();
        EXPECT_EQ(save(), "saved");
        // 170 is four answers of 5 points and the bonus of 150, and N shows that a report sent
        // late doesn't make the homework late.
        EXPECT_EQ(academy.value("select to_char(h.END_DT, 'yyyy-mm-dd hh24:mi:ss') || ', ' ||"
                                " to_char(s.END_DT, 'yyyy-mm-dd hh24:mi:ss') || ', ' || s.STUDY_POINT || ', ' ||"
                                " p.TOTAL_POINT || p.EXCEPTION_RANK_YN from USER_HOMEWORK_TRX h, USER_STUDY_TRX s,"
                                " USER_POINT_TRX p where h.RAWID = 9001"),
            end + ", " + end + ", 170, 170N");
    }
}

TEST_F(StoreLearningHistory3Test, AStepThatComesLaterDoesNotReopenACompleteHomework)
{
    study.answer("VCCU", 2, 2);
    study.answer("LRLU", 2, 2);
    EXPECT_EQ(save(true), "saved");
    restart();
    // The essay joins a homework that was already reported. It becomes the next step to do, yet
    // the save after it must leave the 100 alone.
    study.record().essayEntity = std::make_shared<EssayEntity>();
    study.record().setWritingRawid("8");
    EXPECT_EQ(study->getNextMenuInCurrentContents("")->menuCode, "ESSAY");
    EXPECT_EQ(save(), "saved");
    EXPECT_EQ(homework(), "100");
}
