#include "panels/DictionaryQuery.h"

#include "link/SQLExecutor.h"
#include "link/SqlText.h"

namespace
{

/// A word that may be shown, with its parts of speech and their meanings.
const QString Words = QStringLiteral(R"(
        from dic_ek_word_mst w
        inner join dic_ek_part_mst p on p.dic_ek_word_rawid = w.rawid
        inner join code_mst c on c.category = 'PART_SPEECH_CD' and c.code = p.part_speech_cd
        inner join dic_ek_mean_mst m on m.dic_ek_part_rawid = p.rawid and m.del_yn = 'N'
        where w.del_yn = 'N' and w.confirm_yn = 'Y')");

QString meaningsOf(const QString &condition)
{
    return QStringLiteral("select c.name part_speech_name, %1 main_mean, %2 sub_mean %3 and %4"
                          " order by c.code_order, m.disp_order, m.rawid")
        .arg(SqlText::escaped("m.main_mean"), SqlText::escaped("m.sub_mean"), Words, condition);
}

} // namespace

void DictionaryQuery::getWord(QueryCallback callback, const QString &word)
{
    SQLExecutor::getInstance().select(std::move(callback), "select", meaningsOf("lower(w.en_word) = ?"), {word});
}

void DictionaryQuery::getEnglishWord(QueryCallback callback, const QString &korean)
{
    const QString sql = QStringLiteral("select %1 main_mean, w.en_word, c.name part_speech_name %2"
                                       R"( and m.main_mean like ? escape '\' order by c.code_order, m.main_mean)")
                            .arg(SqlText::escaped("m.main_mean"), Words);
    SQLExecutor::getInstance().select(
        std::move(callback), "getSearchEnglishWordResult", sql, {SqlText::beginsWith(korean)});
}

void DictionaryQuery::getEnWordDetailInfo(QueryCallback callback, const QString &word)
{
    SQLExecutor::getInstance().select(
        std::move(callback), "getSearchEnglishWordDetailResult", meaningsOf("w.en_word = ?"), {word});
}
