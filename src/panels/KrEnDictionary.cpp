#include "panels/KrEnDictionary.h"

#include "foundation/UtilApi.h"
#include "media/DefaultEffectEnum.h"
#include "media/EffectPlayer.h"
#include "panels/DictionaryQuery.h"
#include "popups/NoticePopup.h"

QUrl KrEnDictionary::view() const
{
    return Popup::viewIn("panels", "KrEnDictionaryView");
}

QVariantList KrEnDictionary::found() const
{
    QVariantList found;
    if (m_chosen >= 0)
        return found;
    for (const auto &row : m_searchResult.rowset) {
        found.append(
            QVariantMap{{"meaning", UtilApi::ConvertForGetting(row.text("main_mean"))}, {"word", row.text("en_word")}});
    }
    return found;
}

/// Of the chosen row; empty without one.
QString KrEnDictionary::textOf(const char *column) const
{
    return m_chosen < 0 ? QString() : UtilApi::ConvertForGetting(m_searchResult.rowset.at(m_chosen).text(column));
}

QString KrEnDictionary::wordText() const
{
    return m_chosen < 0 ? QString() : "■ " + textOf("part_speech_name") + "   " + textOf("en_word");
}

QString KrEnDictionary::meanText() const
{
    return textOf("main_mean");
}

void KrEnDictionary::pressSearch()
{
    click();
    search();
}

void KrEnDictionary::search()
{
    if (text.isEmpty())
        return;
    m_asked = std::make_unique<QObject>();
    const auto answered = [this, asked = text](const QueryResultEntity &result) { getSearchResult(asked, result); };
    DictionaryQuery::getEnglishWord({m_asked.get(), answered}, text);
}

void KrEnDictionary::getSearchResult(const QString &asked, const QueryResultEntity &result)
{
    if (result.count <= 0) {
        NoticePopup::opens(Popup::Owner::Application, EnumPopupMode::MODAL_INFOMATION_MODE,
            asked + "에 해당하는 \n영단어를 찾을 수 없습니다.");
        return;
    }
    m_explained.reset();
    m_searchResult = result;
    m_chosen = -1;
    m_detailInfo.clear();
    Q_EMIT changed();
}

void KrEnDictionary::displayDetailWordInfo(int index)
{
    const QString word = m_searchResult.rowset.at(index).text("en_word");
    if (word.isEmpty())
        return;
    m_chosen = index;
    m_asked.reset();
    m_explained = std::make_unique<QObject>();
    const auto answered = [this](const QueryResultEntity &result) { getSearchEnglishWordDetailResult(result); };
    DictionaryQuery::getEnWordDetailInfo({m_explained.get(), answered}, word);
    Q_EMIT changed();
}

void KrEnDictionary::getSearchEnglishWordDetailResult(const QueryResultEntity &result)
{
    for (const auto &row : result.rowset)
        m_detailInfo += "- " + UtilApi::ConvertForGetting(row.text("main_mean")) + '\n';
    Q_EMIT changed();
}
