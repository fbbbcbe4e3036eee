/*
 * Hands a select and an insert on the word note table to the SQL executor, which gets the callback
 * for the reply.
 */
#include "records/CacheLearningWordQuery.h"

#include "link/SQLExecutor.h"

void CacheLearningWordQuery::getMyWordList(QueryCallback callback, const QString &userRawid)
{
    // The ids are turned into text by the server, so that they don't arrive as numbers.
    static const QString sql = QStringLiteral(R"(
        select to_char(rawid) rawid, to_char(user_rawid) user_rawid, to_char(contents_rawid) contents_rawid, word_en,
            word_kr, pos
        from user_word_note_trx
        where user_rawid = ?
        order by word_en)");
    SQLExecutor::getInstance().select(std::move(callback), "select", sql, {userRawid});
}

void CacheLearningWordQuery::InsertUserWordNoteTrx(QueryCallback callback, const QString &userRawid,
    const QString &contentsRawid, const QString &english, const QString &korean)
{
    // A key with a plus names a column and the SQL expression that fills it, such as the sequence
    // or the server's date; its value stays empty.
    LinkedHashMap<> columns;
    columns.put("RAWID+SEQ_USER_WORD_NOTE_TRX.NEXTVAL", "");
    columns.put("USER_RAWID", userRawid);
    columns.put("CONTENTS_RAWID", contentsRawid);
    columns.put("WORD_EN", english);
    columns.put("WORD_KR", korean);
    columns.put("POS", "");
    columns.put("WORD_VERSION", "1");
    columns.put("CREATE_DT+SYSDATE", "");
    SQLExecutor::getInstance().insert(std::move(callback), "insert", "USER_WORD_NOTE_TRX", columns);
}
