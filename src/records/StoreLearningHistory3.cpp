/*
 * Saves the current study through a chain of queries, in which each reply calls the member
 * function for the next step: server time, the study row, then the report or the homework. The
 * record shared with the rest of the program carries what must outlast one save: the row ID, the
 * save numbers and the state of the report. By the numbers a save recognises whether the row holds
 * its own earlier work or that of another device. The chain ends in finish(), which starts the
 * waiting save or announces the result.
 */
#include "records/StoreLearningHistory3.h"

#include "foundation/Chance.h"
#include "foundation/Const.h"
#include "foundation/Log2File.h"
#include "foundation/Storage.h"
#include "globals/AppGlobalInfos.h"
#include "globals/CommonQuery.h"
#include "globals/SaveComplete.h"
#include "records/HomeworkQuery.h"
#include "records/LearningManager.h"
#include "records/SaveReportData.h"
#include "records/StudyReport.h"
#include "records/UserStudyQuery.h"

#include <QDir>
#include <QSaveFile>

namespace
{

using Report = UserStudyHomeworkInfo::Report;

/// A save's number has its second, and behind it the number of the run.
constexpr int Runs = 10'000;

/// What is below was written by an earlier version: a date, or nothing.
constexpr qint64 LeastNumber = 30'000'000'000'000;

/// By the academy's clock, wherever the learner is. It gives numbers above the dates that earlier versions wrote, with
/// as many digits.
qint64 secondOf(const QDateTime &serverTime)
{
    // The clock reading is taken as if it were UTC, so no time zone shifts it. A reading of
    // 1,700,000,000 seconds gives 3,700,000,000, and times Runs a number of 14 digits above
    // LeastNumber.
    return 2'000'000'000 + QDateTime(serverTime.date(), serverTime.time(), Qt::UTC).toSecsSinceEpoch();
}

void note(int level, const QString &message)
{
    Log2File::getInstance().logging("StoreLearningHistory3", level, "[저장체크] {0}", message);
}

/// The numbers of the saves that this device has sent last, in a file. They may arrive after their run has ended.
QString sentSaves()
{
    return applicationStorageFolder() + "/sent_saves";
}

// A file that cannot be opened gives an empty list, and text that is no number turns into 0 and is
// dropped with the zeros.
QList<qint64> readSentSaves()
{
    QList<qint64> numbers;
    QFile file(sentSaves());
    for (const QByteArray &number : file.open(QIODevice::ReadOnly) ? file.readAll().split(' ') : QByteArrayList())
        numbers.append(number.toLongLong());
    numbers.removeAll(0); // any device may have saved without a number
    return numbers;
}

// QSaveFile replaces the old file only on commit, so a run killed halfway leaves the former list
// whole. A failure is only logged and does not stop the save.
void keepSentSaves(const UserStudyHomeworkInfo &record)
{
    QByteArray numbers = QByteArray::number(record.saveNumber);
    for (const qint64 number : record.formerSaveNumbers)
        numbers += ' ' + QByteArray::number(number);
    QDir().mkpath(applicationStorageFolder());
    QSaveFile file(sentSaves());
    if (!file.open(QIODevice::WriteOnly) || file.write(numbers) < 0 || !file.commit())
        note(Log2File::WARN, file.errorString());
}

} // namespace

// The file is read now because the first save of this run overwrites it.
StoreLearningHistory3::StoreLearningHistory3()
    : m_run(Chance::below(Runs))
    , m_sentBefore(readSentSaves())
{
}

UserStudyHomeworkInfo &StoreLearningHistory3::record() const
{
    return *learningManager->currentUserStudyInfo();
}

QueryCallback StoreLearningHistory3::then(Step step)
{
    return {this, [this, step](const QueryResultEntity &result) { (this->*step)(result); }};
}

// Requests made during a save merge into one, which covers the whole study if any of them did:
// false, true, false leaves true.
void StoreLearningHistory3::saveLearningHistory(bool complete)
{
    if (m_isComplete)
        start(complete);
    else
        m_next = complete || m_next.value_or(false);
}

void StoreLearningHistory3::start(bool complete)
{
    // All that belongs to a single save is reset here. Being overtaken is not: from then on each
    // save ends as failed before it asks the server anything.
    m_isOfWholeStudy = complete;
    m_next.reset();
    m_isComplete = false;
    m_hasLooked = false;
    note(Log2File::INFO, "학습저장 시작");
    if (Const::isUseSecondsServer)
        finish(true);
    else if (m_isOvertaken)
        finish(false);
    else if (learningManager->currentMenuStep())
        CommonQuery::getOracleTime(then(&StoreLearningHistory3::takeServerTime));
    else
        fail("학습 메뉴가 없습니다."); // what was saved before stays
}

void StoreLearningHistory3::takeServerTime(const QueryResultEntity &result)
{
    const QDateTime serverTime = DateTimeApi::toDate(result.text("datetime"));
    if (!serverTime.isValid())
        return fail("서버 시간을 가져오지 못했습니다.");
    Const::syncDate = SyncDate(serverTime);
    note(Log2File::INFO, "현재시간 : " + result.text("datetime"));
    // The exchange empties m_sentBefore, so the numbers of the run before are added just once.
    record().formerSaveNumbers.append(std::exchange(m_sentBefore, {}));
    if (!record().userStudyRawid.isEmpty())
        record().formerSaveNumbers.append(record().saveNumber);
    // The number rises even if two saves fall in one second or the clock goes back. With
    // 37000000050042 before, run 42 and the server still at second 3700000005, the maximum is
    // 3700000006 and the new number 37000000060042.
    record().saveNumber = std::max(record().saveNumber / Runs + 1, secondOf(serverTime)) * Runs + m_run;
    learningManager->getUserLearingHistoryInfoForSave();
    // The number must be on disk before the row is written. If the run is killed in between, the
    // next one can still tell this save as its own.
    keepSentSaves(record());
    if (record().userStudyRawid.isEmpty())
        lookForRow();
    else
        update();
}

void StoreLearningHistory3::update()
{
    UserStudyQuery::updateUserStudyTrx(then(&StoreLearningHistory3::takeUpdate), record());
}

// The flag lets takeUpdate come here only once in a save; otherwise update and search could call
// each other without end.
void StoreLearningHistory3::lookForRow()
{
    m_hasLooked = true;
    UserStudyQuery::getNewUserStudyRawid(
        then(&StoreLearningHistory3::takeRowId), *AppGlobalInfos::getInstance().currentUser(), record());
}

void StoreLearningHistory3::takeRowId(const QueryResultEntity &result)
{
    if (result.text("rawid").isEmpty())
        return fail("user_study_rawid 가져오기 실패.");
    // The text holds the save number, a space and the row's ID.
    if (const QString held = result.text("last_save"); !held.isEmpty()) {
        const qint64 number = held.section(' ', 0, 0).toLongLong();
        // With 37000000060042 held, a row showing 37000000050042 was set back and may be replaced.
        // One showing 37000000070007 that is not among the former numbers stops the save.
        const bool isSetBack = number >= LeastNumber && number < record().heldSaveNumber;
        m_isOvertaken = !isSetBack && !record().formerSaveNumbers.contains(number);
        if (m_isOvertaken)
            return fail("user_study_trx 에 다른 저장이 있습니다: " + held);
        record().userStudyRawid = held.section(' ', 1); // it has arrived only now
        record().formerSaveNumbers.append(number);
        return update();
    }
    // a database that was set back gives IDs for the second time
    if (record().userStudyRawid.isEmpty() || !result.text("is_taken").isEmpty())
        record().userStudyRawid = result.text("rawid");
    UserStudyQuery::insertUserStudyTrx(then(&StoreLearningHistory3::takeInsert),
        *AppGlobalInfos::getInstance().currentUser(), record(), *learningManager->currentContents()->contentsEntity());
}

/// Without a reply the row may be there or not. Its ID is kept, and the next save finds out.
void StoreLearningHistory3::takeInsert(const QueryResultEntity &result)
{
    if (result.hasFailed())
        return fail("user_study_trx insert 실패.");
    studyRowIsSaved();
}

void StoreLearningHistory3::takeUpdate(const QueryResultEntity &result)
{
    // No row was changed, so the save looks once for what the database holds now.
    if (result.count == 0 && !m_hasLooked)
        return lookForRow();
    if (result.hasFailed())
        return fail("user_study_trx update 실패.");
    studyRowIsSaved();
}

void StoreLearningHistory3::studyRowIsSaved()
{
    note(Log2File::INFO, "[USER_STUDY_TRX] rawid :" + record().userStudyRawid);
    // The row now holds this save, so older numbers need no longer be recognised, and
    // heldSaveNumber becomes the mark against which a set-back row is measured.
    record().formerSaveNumbers.clear();
    record().heldSaveNumber = record().saveNumber;
    if (!m_isOfWholeStudy || record().report == Report::Accepted)
        return updateHomework();
    if (record().report == Report::Unanswered) // sent twice, the points might count twice
        return fail("리포트 응답 없음.");
    UserStudyQuery::getUserReportDataRawid(then(&StoreLearningHistory3::sendReport),
        AppGlobalInfos::getInstance().currentUser()->userRawid, record().userStudyRawid);
}

void StoreLearningHistory3::updateHomework()
{
    // the report that is under way writes the homework's row too
    if (!record().isHomework() || record().report == Report::Unanswered)
        return finish(true);
    HomeworkQuery::updateHomeworkForLearningStart(then(&StoreLearningHistory3::takeHomework), record());
}

void StoreLearningHistory3::takeHomework(const QueryResultEntity &result)
{
    if (result.hasFailed()) {
        note(Log2File::ERROR, "숙제 update 실패.");
        return finish(m_isOfWholeStudy); // the accepted report has completed the homework already
    }
    note(Log2File::INFO, "숙제 update 성공 - 끝.");
    if (!record().startDate.isValid())
        record().startDate = Const::syncDate.current();
    finish(true);
}

void StoreLearningHistory3::sendReport(const QueryResultEntity &stepRows)
{
    // The statistics take over the IDs of their step rows before the report is made from them.
    for (const LinkedHashMap<> &row : stepRows.rowset) {
        const QString stepCode = row.text("study_step_cd");
        if (!stepCode.isEmpty())
            learningManager->currentLearningStatistics().getStatistics(stepCode).rawid = row.text("rawid");
    }
    note(Log2File::INFO, "통계, 포인트 등 데이타 저장 시작.");
    // Set before sending, so that without a clear answer studyRowIsSaved refuses to send the
    // report again.
    record().report = Report::Unanswered;
    auto *sender =
        new SaveReportData(AppGlobalInfos::getInstance().classSeverInfo(), StudyReport::make(*learningManager, *this));
    sender->setParent(this);
    connect(sender, &SaveReportData::ended, this, [this, sender](Report report) {
        // The sender is still emitting its signal here, so it may only be deleted later.
        sender->deleteLater();
        takeReport(report);
    });
    sender->execute();
}

// The outcome stays in the record: after Unanswered the next save of the whole study fails, while
// after a refusal it sends the report anew.
void StoreLearningHistory3::takeReport(Report report)
{
    record().report = report;
    if (report == Report::Accepted)
        updateHomework();
    else
        fail("리포트 저장 실패.");
}

void StoreLearningHistory3::fail(const QString &reason)
{
    note(Log2File::ERROR, reason);
    finish(false);
}

void StoreLearningHistory3::finish(bool success)
{
    // The waiting save takes over the whole study if this one failed at it, even when it was asked
    // for less. No event is sent until the last save has ended.
    if (m_next)
        return start(*m_next || (m_isOfWholeStudy && !success));
    // Set before the event, so that a listener that asks for another save starts it at once.
    m_isComplete = true;
    m_isSuccess = success;
    eventDispatcher.dispatchEvent(SaveComplete(SaveComplete::SAVE_Complete, success));
}
