#include "records/UserStudyQuery.h"

#include "foundation/Const.h"
#include "link/SQLExecutor.h"

namespace
{

QString machineCode()
{
    return Const::machineEnum == MachineEnums::MOBILE ? "MB" : "PC";
}

QString rowsOfHomework()
{
    return "user_homework_trx h inner join user_study_trx s on " + UserStudyQuery::IsOfHomework + " where h.rawid = ?";
}

/// The academies' database takes no more values in one list.
constexpr qsizetype LongestList = 1000;

/// What every save writes.
void putTotals(LinkedHashMap<> &columns, const UserStudyHomeworkInfo &record, bool isNewRow)
{
    columns.put("PROGRESS", record.progress);
    columns.put("TOTAL_TIME", record.studyTime);
    columns.put("STUDY_TIME", record.studyTime);
    columns.put("STUDY_RATIO", 100);
    columns.put("STUDY_POINT", record.kxPoint);
    columns.put("LC_ANSWER", record.lcAnswer);
    columns.put("WORD_LIST", "");
    if (isNewRow)
        columns.put("START_DT+sysdate", "");
    if (record.progress >= 100)
        columns.put("END_DT", record.endDate);
    columns.put("DETAIL_PROGRESS", record.detailProcess);
    columns.put("STUDY_TMP", record.learningHistoryXML);
    columns.put("STUDY_WORD_CNT", record.studyWordCount);
    columns.put("STUDY_TEXT_CNT", record.studyTextCount);
    columns.put("RECORD_SERVER_IP", record.recordServerIp);
    if (isNewRow || record.quizMark != 0)
        columns.put("QUIZ_MARK", record.quizMark == 0 ? QVariant("") : record.quizMark);
}

} // namespace

// the documents begin with this element and these two attributes
QString UserStudyQuery::saveNumber(const QString &row)
{
    return QStringLiteral(R"(decode(to_char(substr(%1study_tmp, 1, 28)), '<nClass version="1.5" save="',)"
                          R"( to_char(substr(%1study_tmp, 29, 14)), '0'))")
        .arg(row.isEmpty() ? row : row + '.');
}

const QString UserStudyQuery::IsOfHomework =
    QStringLiteral("s.user_homework_rawid = h.rawid and s.contents_rawid = h.contents_rawid"
                   " and s.start_dt >= h.create_dt and s.start_dt >= sysdate - 360");

void UserStudyQuery::insertUserStudyTrx(
    QueryCallback callback, const UserEntity &user, const UserStudyHomeworkInfo &record, const ContentsEntity &contents)
{
    LinkedHashMap<> columns;
    columns.put("RAWID", record.userStudyRawid);
    columns.put("USER_HOMEWORK_RAWID", record.homeworkRawid);
    columns.put("USER_RAWID", user.userRawid);
    columns.put("CATEGORY_CD", contents.categoryCode);
    columns.put("SUB_CATEGORY_CD", contents.seriesCode);
    columns.put("TITLE", contents.title.value());
    columns.put("CLASS_RAWID", record.isHomework() ? record.classRawid : contents.classRawId);
    columns.put("CONTENTS_RAWID", contents.rawId);
    putTotals(columns, record, true);
    columns.put("STUDY_METHOD_CD", machineCode());
    SQLExecutor::getInstance().insert(std::move(callback), "insertUserStudyTrx", "USER_STUDY_TRX", columns);
}

void UserStudyQuery::updateUserStudyTrx(QueryCallback callback, const UserStudyHomeworkInfo &record)
{
    const bool isOtherMachine = !record.studyMethodCd.isEmpty() && record.studyMethodCd != machineCode();
    LinkedHashMap<> columns;
    putTotals(columns, record, false);
    columns.put("STUDY_METHOD_CD", isOtherMachine ? "PM" : machineCode()); // "PM" = studied on both kinds
    // a row that holds an earlier one is looked for, and its number is then the last
    const QList<qint64> numbers = record.formerSaveNumbers.last(std::min(record.formerSaveNumbers.size(), LongestList));
    const QStringList marks(numbers.size(), "?");
    QVariantList values{record.userStudyRawid};
    for (const qint64 number : numbers)
        values.append(number);
    QString where = "where rawid = ? and " + saveNumber() + " in (" + marks.join(", ") + ')';
    if (record.isHomework()) {
        where +=
            " and not exists (select 1 from " + rowsOfHomework() + " and s.rawid <> ? and " + saveNumber("s") + " > ?)";
        values.append({record.homeworkRawid, record.userStudyRawid, record.formerSaveNumbers.last()});
    }
    SQLExecutor::getInstance().update(
        std::move(callback), "updateUserStudyTrx", "USER_STUDY_TRX", columns, where, values);
}

void UserStudyQuery::getNewUserStudyRawid(
    QueryCallback callback, const UserEntity &user, const UserStudyHomeworkInfo &record)
{
    const QString row =
        record.isHomework() ? rowsOfHomework() : "user_study_trx s where s.user_rawid = ? and s.rawid = ?";
    QVariantList values{record.homeworkRawid};
    if (!record.isHomework())
        values = {user.userRawid, record.userStudyRawid};
    SQLExecutor::getInstance().select(std::move(callback), "getNewUserStudyRawid",
        "select seq_user_study_trx.nextval rawid, (select max(" + saveNumber("s") + " || ' ' || s.rawid) from " + row
            + ") last_save, (select 'Y' from user_study_trx where rawid = ?) is_taken from dual",
        values + QVariantList{record.userStudyRawid});
}

void UserStudyQuery::getUserReportDataRawid(
    QueryCallback callback, const QString &userRawid, const QString &userStudyRawid)
{
    SQLExecutor::getInstance().select(std::move(callback), "getUserReportDataRawid",
        "select rawid, study_step_cd from user_study_rpt2_trx where user_rawid = ? and user_study_rawid = ?",
        {userRawid, userStudyRawid});
}

void UserStudyQuery::getUserReportData(
    QueryCallback callback, const QString &contentsRawid, const QString &userRawid, const QString &userStudyRawid)
{
    static const QString sql = QStringLiteral(R"(
        select ? contents_rawid, rawid, user_rawid, user_study_rawid, study_step_cd, study_time, kxpoint,
            to_date(create_dt, 'yyyy-mm-dd') create_dt
        from user_study_rpt2_trx
        where user_rawid = ? and user_study_rawid = ?)");
    SQLExecutor::getInstance().select(
        std::move(callback), "getUserReportData", sql, {contentsRawid, userRawid, userStudyRawid});
}

void UserStudyQuery::updateUserStudyRpt2Trx(
    QueryCallback callback, const QString &userRawid, const LearningStatisticsEntity &statistics)
{
    LinkedHashMap<> columns;
    columns.put("STUDY_TIME", statistics.learningMinuteTime);
    columns.put("KXPOINT", statistics.kxpoint);
    SQLExecutor::getInstance().update(std::move(callback), "updateUserStudyRpt2Trx", "USER_STUDY_RPT2_TRX", columns,
        "where user_rawid = ? and user_study_rawid = ? and study_step_cd = ? ",
        {userRawid, statistics.userStudyRawid, statistics.stepCode});
}
