#include "panels/DictionaryMobile.h"

#include "foundation/UtilApi.h"
#include "globals/AppGlobalInfos.h"
#include "media/DefaultEffectEnum.h"
#include "media/EffectPlayer.h"
#include "panels/DictionaryQuery.h"
#include "popups/NoticePopup.h"
#include "records/LearningManager.h"

QUrl DictionaryMobile::view() const
{
    return Popup::viewIn("panels", "DictionaryMobileView");
}

bool DictionaryMobile::hasNotes()
{
    const UserEntity *user = AppGlobalInfos::getInstance().currentUser();
    return user && user->userType == UserTypeEnum::Student;
}

void DictionaryMobile::initData()
{
    setExpand(false);
    Q_EMIT opened();
}

void DictionaryMobile::lookUp(const QString &word)
{
    text = word;
    Q_EMIT textChanged();
    searchWord();
}

void DictionaryMobile::pressSearch()
{
    click();
    searchWord();
}

void DictionaryMobile::searchWord()
{
    m_searchWord = text.toLower().trimmed();
    if (m_searchWord.isEmpty())
        return;
    show({}, {});
    m_asked = std::make_unique<QObject>();
    const auto answered = [this, asked = text](const QueryResultEntity &result) { selectWord(asked, result); };
    DictionaryQuery::getWord({m_asked.get(), answered}, m_searchWord);
}

void DictionaryMobile::selectWord(const QString &asked, const QueryResultEntity &result)
{
    if (result.count < 0)
        return;
    QVariantList parts;
    QString name;
    QStringList meanings;
    const auto endPart = [&] {
        if (!name.isEmpty())
            parts.append(QVariantMap{{"name", name}, {"meanings", meanings}});
        meanings.clear();
    };
    for (const auto &row : result.rowset) {
        if (const QString next = row.text("part_speech_name"); next != name) {
            endPart();
            name = next;
        }
        if (const QString meaning = UtilApi::ConvertForGetting(row.text("main_mean")); !meaning.isEmpty())
            meanings.append(meaning);
    }
    endPart();
    show(parts.isEmpty() ? "사전에 없는 단어입니다." : asked, parts);
}

void DictionaryMobile::show(const QString &heading, const QVariantList &parts)
{
    m_heading = heading;
    m_parts = parts;
    Q_EMIT found();
}

void DictionaryMobile::addWord()
{
    click();
    LearningManager *study = LearningManager::current();
    if (m_searchWord.isEmpty() || !study)
        return;
    const bool isNew = study->cacheLearningWord.addCacheLearningWord(m_searchWord, {}, true);
    NoticePopup::opens(Popup::Owner::Application, EnumPopupMode::NOMAL_MODE,
        '\'' + m_searchWord + (isNew ? "' 단어를" : "' 단어는"),
        isNew ? "단어장에 추가 하였습니다." : "이미 추가한 단어입니다.");
}

void DictionaryMobile::openNotes()
{
    click();
    Q_EMIT notesWanted();
}

void DictionaryMobile::windowsResize()
{
    constexpr int Step = 250;
    Q_EMIT WindowsPositionXChange(m_isExpand ? Step : -Step);
    setExpand(!m_isExpand);
}

void DictionaryMobile::setExpand(bool isExpand)
{
    m_isExpand = isExpand;
    Q_EMIT resized();
}
