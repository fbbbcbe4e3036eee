/*
 * Adds the words one by one to the current manager's cached notes and sums what the calls return;
 * that sum against the length of the list decides which notice opens.
 */
#include "study/WordNote.h"

#include "media/DefaultEffectEnum.h"
#include "media/EffectPlayer.h"
#include "records/LearningManager.h"

void noteWords(const QList<WordEntity> &words, PopupCloseHandler closeHandler)
{
    CacheLearningWord &notes = LearningManager::current()->cacheLearningWord;
    int added = 0;
    for (const WordEntity &word : words)
        added += notes.addCacheLearningWord(word.englishWord, word.koreaWord, true);
    // Moves the handler away, so it may be called only once; the branches below see to that.
    const auto tell = [&closeHandler](const QString &topText, const QString &bottomText) {
        playEffect(DefaultEffectEnum::WRONG_NOTICE);
        NoticePopup::opens(
            Popup::Owner::LearningArea, EnumPopupMode::WARNING_MODE, topText, bottomText, std::move(closeHandler));
    };
    // Tested first, since added is 0 here too.
    if (words.isEmpty())
        tell("알림", "1개 이상의 단어를 선택해 주세요.");
    else if (added == 0)
        tell("단어장에 추가하신 단어입니다.", "다시 선택해주세요.");
    else if (added < words.size())
        tell(QString::number(added) + "개의 단어를 추가하였습니다.", "중복단어를 제외한 나머지 단어를 추가하였습니다.");
    else
        tell("단어 추가 완료", QString::number(added) + " 개의 단어를 추가하였습니다.");
}
