#include "pages/wordcheckup/WordSelection.h"

#include "media/DefaultEffectEnum.h"
#include "media/EffectPlayer.h"

#include <algorithm>

namespace wordcheckup
{

void WordSelection::begin(const QList<WordEntity> &words, int rate, std::shared_ptr<LearningStepHistory> history)
{
    m_history = std::move(history);
    m_wordCount = words.size();
    m_minSelectCount = int(rate == 0 ? std::min<qsizetype>(m_wordCount, 1) : double(m_wordCount) * (rate / 100.0));
    m_passWord.clear();
    m_failWord.clear();
    m_userSelect.clear();
    const auto isAsked = [&words](const QString &id) {
        return std::ranges::find(words, id, &WordEntity::englishWord) != words.end();
    };
    for (const auto &question : m_history->stepQuestions().values()) {
        if (question->isAnswered() && isAsked(question->qId))
            add(question->qId, question->firstAnswer()->correct == "T");
    }
    Q_EMIT wordsChanged();
    Q_EMIT selectionChanged();
}

void WordSelection::add(const QString &word, bool isPassed)
{
    if (m_passWord.contains(word) || m_failWord.contains(word))
        return;
    (isPassed ? m_passWord : m_failWord).append(word);
    Q_EMIT wordsChanged();
    Q_EMIT selectionChanged();
}

int WordSelection::missingCount() const
{
    return std::max(0, m_minSelectCount - int(m_failWord.size() + m_userSelect.size()));
}

void WordSelection::toggle(const QString &word)
{
    click();
    if (!m_userSelect.removeOne(word))
        m_userSelect.append(word);
    Q_EMIT selectionChanged();
}

bool WordSelection::markEnough() const
{
    const bool isAllAsked = m_failWord.size() + m_passWord.size() == m_wordCount;
    QStringList words = m_failWord + m_userSelect;
    if (!isAllAsked || words.isEmpty() || m_passWord.isEmpty())
        return false;
    for (const QString &word : m_passWord) {
        if (words.size() < m_minSelectCount && !words.contains(word))
            words.append(word);
    }
    return mark(words);
}

bool WordSelection::mark(const QStringList &words) const
{
    bool isNew = false;
    for (const QString &word : words) {
        if (const auto question = std::dynamic_pointer_cast<VocaStepQuestion>(m_history->getStepQuestion(word)))
            isNew |= std::exchange(question->selected, "Y") != "Y";
    }
    return isNew;
}

} // namespace wordcheckup
