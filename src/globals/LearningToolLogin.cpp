/*
 * Holds the statements around logging in: the login itself, the app's version, a log of duplicate
 * logins and a list of allowed users. For a login, the user type selects one of three account
 * queries, which is set into LoginRow as its inner table u. All three give the same column names,
 * so the outer statement serves each of them, and a column added to one is needed in all. The
 * inner join to ACADEMY_MST drops an account without an academy, whereas the outer joins let the
 * row stand when franchise, debug or test entries are missing.
 */
#include "globals/LearningToolLogin.h"

#include "foundation/Log2File.h"
#include "link/SQLExecutor.h"
#include "link/SqlText.h"

namespace
{

/// The account with this login, by kind of account. All have the same columns.
const QString Academy = QStringLiteral(R"(
    select rawid, rawid academy_rawid, user_id, 'A' type_cd, president_name name, president_name tutor_name,
        '' class_rawid, '' class_name, '0' kx_point, 'N' writing_yn, 'Y' is_boy, game_nickname, '' text_book_cd
    from ACADEMY_MST
    where user_id = ? and passwd = ?)");

// The outer join keeps a tutor without a class, with empty class columns. A tutor with several
// classes gives one row for each, so a login can return more than one row. The %1 here is filled
// at once with the escaped class name and has nothing to do with the one in LoginRow.
const QString Tutor = QStringLiteral(R"(
    select t.rawid, t.academy_rawid, t.user_id, 'T' type_cd, t.tutor_name name, t.tutor_name, c.rawid class_rawid,
        %1 class_name,
        '0' kx_point, 'N' writing_yn, 'Y' is_boy, t.game_nickname, '' text_book_cd
    from TUTOR_MST t
    left outer join CLASS_MST c on c.academy_rawid = t.academy_rawid and c.tutor_rawid = t.rawid
    where t.user_id = ? and t.passwd = ?)")
                          .arg(SqlText::escaped("c.class_name"));

// writing_yn is 'Y' when either of the two kinds of payment is paid, not deleted and not yet over.
// Using exists rather than a join keeps it to one row however many payments there are. Comparing
// with trunc(sysdate) lets the last day count in full: an end_dt of today at 0:00 still holds at
// 15:00. Deleted accounts and those with a status other than '01' or '05' give no row, just like a
// wrong password.
const QString Student = QStringLiteral(R"(
    select u.rawid, u.academy_rawid, u.user_id, 'S' type_cd, u.user_name name, '' tutor_name, '' class_rawid,
        '' class_name, nvl(u.kx_point, 0) kx_point,
        case when exists (
                select 1 from CALL_USER_PAY_TRX l inner join CALL_PAY_TRX p on p.rawid = l.call_pay_trx_rawid
                where l.user_rawid = u.rawid and p.pay_yn = 'Y' and p.end_dt >= trunc(sysdate) and p.del_yn = 'N')
            or exists (
                select 1 from SCALL_USER_PAY_TRX l inner join SCALL_PAY_TRX p on p.rawid = l.scall_pay_trx_rawid
                where l.user_rawid = u.rawid and l.del_yn = 'N' and p.pay_yn = 'Y' and p.end_dt >= trunc(sysdate)
                    and p.del_yn = 'N')
            then 'Y' else 'N' end writing_yn,
        case when u.sex_cd = 1 then 'Y' else 'N' end is_boy, u.game_nickname, text_book_cd
    from USER_MST u
    where u.user_id = ? and u.passwd = ? and u.del_yn = 'N' and u.user_status_cd in ('01', '05'))");

/// The login row: the account with its academy.
const QString LoginRow = QStringLiteral(R"(/* LearningToolLogin.login */
    select to_char(sysdate, 'yyyy-mm-dd hh24:mi:ss') datetime, u.rawid user_rawid, u.name user_name, u.class_rawid,
        u.class_name, a.rawid academy_rawid, a.academy_name, '' user_study_trx_rawid, u.tutor_name, a.president_name,
        u.kx_point, u.writing_yn, a.academy_code, a.franchise_cd franchise, f.name franchise_name, u.is_boy,
        u.game_nickname, a.action_yn, case when d.debug_yn = 'Y' then 'Y' else 'N' end debug_yn,
        case when d.user_id is null then 'N' else 'Y' end is_testid,
        case when d.admin_yn = 'Y' then 'Y' else 'N' end admin_yn, u.text_book_cd, a.academy_type_cd, a.use_torlex_yn,
        a.organization_type_cd, nvl(l.use_yn, 'N') tsmartleveltest,
        case when a.organization_type_cd = 'AC' and a.franchise_cd = 'N' then 'Y' else nvl(s.use_yn, 'N') end
            social_use_yn
    from (%1) u
    inner join ACADEMY_MST a on a.rawid = u.academy_rawid
    left outer join CODE_MST f on f.category = 'FRANCHISE_CD' and f.code = rtrim(a.franchise_cd)
    left outer join DEBUG_USER_MST d on d.user_id = u.user_id and d.user_type_cd = u.type_cd
    left outer join ACADEMY_TEST_MST l on l.academy_rawid = a.rawid and l.category = 'SMARTLEVELTEST'
        and l.use_yn = 'Y' and u.type_cd <> 'S'
    left outer join ACADEMY_TEST_MST s on s.academy_rawid = a.rawid and s.category = 'SOCIAL')");

// "AT" shares the tutor query, so its row has the type 'T' and the outer joins look it up as a
// tutor. An unknown type gives an empty statement.
QString loginStatement(const QString &userTypeCode)
{
    if (userTypeCode == "A")
        return LoginRow.arg(Academy);
    if (userTypeCode == "T" || userTypeCode == "AT")
        return LoginRow.arg(Tutor);
    return userTypeCode == "S" ? LoginRow.arg(Student) : QString();
}

} // namespace

void LearningToolLogin::login(
    QueryCallback callback, const QString &userId, const QString &password, const QString &userTypeCode)
{
    // The only two question marks are in the account query, user ID first. A further one in
    // LoginRow would have to be bound in the order of its place in the finished text.
    SQLExecutor::getInstance().select(std::move(callback), "select", loginStatement(userTypeCode), {userId, password});
}

void LearningToolLogin::getVersion(QueryCallback callback, const QString &studyType)
{
    Log2File::getInstance().logging("LearningToolLogin", Log2File::INFO, "studyType :: {0}", studyType);
    // The app's name is made of the study type and a fixed ending: "Abc" looks for "AbcVesk".
    SQLExecutor::getInstance().select(
        std::move(callback), "select", "select APP_VERSION from MOBILE_APP where APP_NAME = ?", {studyType + "Vesk"});
}

// Passes an empty callback, so the caller doesn't learn whether the row was written.
void LearningToolLogin::insertDuplicationLoginLog(const QString &academyRawid, const QString &userRawid,
    const QString &userId, const QString &userTypeCode, const QString &macAddress, const QString &appTypeCode)
{
    LinkedHashMap<> columns;
    columns.put("RAWID+SEQ_DUPLICATION_LOGIN_TRX.NEXTVAL", "");
    columns.put("ACADEMY_RAWID", academyRawid);
    columns.put("USER_RAWID", userRawid);
    columns.put("USER_ID", userId);
    columns.put("USER_TYPE_CD", userTypeCode);
    columns.put("MAC_ADDRESS", macAddress);
    columns.put("APP_TYPE_CD", appTypeCode);
    columns.put("CREATE_DT+SYSDATE", "");
    SQLExecutor::getInstance().insert({}, "insert", "DUPLICATION_LOGIN_TRX", columns);
}

// A row means that the user is allowed; an empty result means that there is no entry with allow_yn
// 'Y'. The type has to match as well, since academies, tutors and students are kept in separate
// tables and an ID alone doesn't tell them apart.
void LearningToolLogin::getAllowedFraudUser(QueryCallback callback, const QString &userId, const QString &userTypeCode)
{
    SQLExecutor::getInstance().select(std::move(callback), "select",
        "select user_rawid, user_id, user_type_cd from fraud_user_allow_mst"
        " where user_id = ? and user_type_cd = ? and allow_yn = 'Y'",
        {userId, userTypeCode});
}
