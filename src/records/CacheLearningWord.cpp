/*
 * Keeps two parallel lists in which one index is one word, with the English text as the key. A
 * word to be saved is listed at once and taken out again when the reply reports a failure.
 */
#include "records/CacheLearningWord.h"

#include "globals/AppGlobalInfos.h"
#include "records/CacheLearningWordQuery.h"
#include "records/LearningManager.h"

bool CacheLearningWord::addCacheLearningWord(const QString &english, const QString &korean, bool save)
{
    // The same English with another Korean meaning is refused, too, and nothing is sent.
    if (m_english.contains(english))
        return false;
    m_english.append(english);
    m_korean.append(korean);
    if (save) {
        // Holds its own copy of the word, as the reply may come after the caller's text is gone.
        const auto leaveOnFailure = [this, english](const QueryResultEntity &result) {
            if (result.hasFailed())
                removeCacheLearningWord(english);
        };
        CacheLearningWordQuery::InsertUserWordNoteTrx({this, leaveOnFailure},
            AppGlobalInfos::getInstance().currentUser()->userRawid,
            LearningManager::current()->currentContents()->contentsRawID(), english, korean);
    }
    return true;
}

void CacheLearningWord::removeCacheLearningWord(const QString &english)
{
    const auto place = m_english.indexOf(english);
    if (place < 0)
        return;
    m_english.removeAt(place);
    m_korean.removeAt(place);
}

void CacheLearningWord::clearCacheLearningWord()
{
    m_english.clear();
    m_korean.clear();
}
