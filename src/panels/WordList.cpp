#include "panels/WordList.h"

#include "popups/Popup.h"
#include "records/LearningManager.h"

QUrl WordList::view() const
{
    return Popup::viewIn("panels", "WordListView");
}

QStringList WordList::words()
{
    const LearningManager *study = LearningManager::current();
    return study ? study->cacheLearningWord.cacheLearningWordEn() : QStringList();
}

void WordList::remove(const QString &word)
{
    LearningManager::current()->cacheLearningWord.removeCacheLearningWord(word);
    Q_EMIT changed();
}
