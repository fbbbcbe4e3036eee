/*
 * Runs the two vocabulary queries through the shared SQLExecutor, which answers through the
 * caller's callback. The words of a contents come from one of two tables, chosen by study type.
 * Both texts return the same columns in the same order, so a reader of the rows need not know
 * which one ran.
 */
#include "content/GetWordListDataQuery.h"

#include "link/SQLExecutor.h"

namespace
{

// Both queries must call their word table w. For "Ice Cream" the address ends in ice_cream.mp3,
// while the mp3 column keeps the capitals: Ice_Cream.mp3.
const QString WordColumns = QStringLiteral(R"(
            w.version, w.word_en, w.word_kr,
            '/data/contents/study/VC/' || replace(lower(w.word_en), ' ', '_') || '.mp3' mp3_url,
            replace(w.word_en, ' ', '_') || '.mp3' mp3)");

const QString ContentsWords = QStringLiteral(R"(
        select to_char(w.rawid) rawid, to_char(w.contents_rawid) contents_rawid, '' ct_script_rawid,)")
    + WordColumns + QStringLiteral(R"(
        from CONTENTS_WORD_MST w
        where w.contents_rawid in ( ? )
        order by contents_rawid, ct_script_rawid)");

// The rows are numbered by script and word before the outer query filters them, so places 1 to 25
// stay. The final order then compares the ids as text.
const QString ScriptWords = QStringLiteral(R"(
        select rawid, contents_rawid, ct_script_rawid, version, word_en, word_kr, mp3_url, mp3
        from (select to_char(w.rawid) rawid, to_char(l.contents_rawid) contents_rawid,
            to_char(w.ct_script_rawid) ct_script_rawid, row_number() over (order by w.ct_script_rawid, w.rawid) place,)")
    + WordColumns + QStringLiteral(R"(
            from CT_SCRIPT_LINK_MST l
            inner join CT_SCRIPT_WORD_MST w on w.ct_script_rawid = l.ct_script_rawid
            where l.contents_rawid in ( ? )) words
        where place < 26
        order by contents_rawid, ct_script_rawid)");

} // namespace

void GetWordListDataQuery::getWordList(QueryCallback callback, const QString &contentsId, StudyTypeEnum studyType)
{
    const bool isListening = studyType == StudyTypeEnum::LC || studyType == StudyTypeEnum::EnglishListening;
    SQLExecutor::getInstance().select(
        std::move(callback), "select", isListening ? ScriptWords : ContentsWords, {contentsId});
}

void GetWordListDataQuery::getABWordList(QueryCallback callback)
{
    SQLExecutor::getInstance().select(
        std::move(callback), "select", "select fromword, toword, last_yn from ABWORD_MST order by fromword");
}
