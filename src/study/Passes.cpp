#include "study/Passes.h"

#include "foundation/Numbers.h"

#include <algorithm>

void Passes::begin(std::shared_ptr<LearningStepHistory> history, const QStringList &sentences, int repeats, Way way)
{
    m_history = std::dynamic_pointer_cast<RepeatedStepHistory>(history);
    Q_ASSERT(m_history);
    m_sentences = sentences;
    m_way = way;
    m_repeats = std::max(1, repeats);
    m_history->repeatCount = m_repeats;
    for (const auto &question : m_history->stepQuestions().values()) {
        auto *answer = dynamic_cast<RepeatedUserAnswer *>(question->firstAnswer());
        const bool isGone = !m_sentences.contains(question->qId); // nobody can repeat it
        if (answer && (isGone || m_way == Way::SinglePass))
            answer->currentRepeatCount = QString::number(m_repeats);
    }
    resume();
}

void Passes::resume()
{
    m_pass = 1;
    while (m_pass < m_repeats && firstOpen() == m_sentences.size())
        ++m_pass;
}

int Passes::count(int sentence) const
{
    const auto question = m_history->getStepQuestion(m_sentences.at(sentence));
    const auto *answer = question ? dynamic_cast<const RepeatedUserAnswer *>(question->firstAnswer()) : nullptr;
    return answer ? leadingInteger(answer->currentRepeatCount) : 0;
}

bool Passes::isComplete() const
{
    for (int sentence = 0; sentence < m_sentences.size(); ++sentence) {
        if (count(sentence) < m_repeats)
            return false;
    }
    return true;
}

int Passes::firstOpen() const
{
    int sentence = 0;
    while (sentence < m_sentences.size() && isRecorded(sentence))
        ++sentence;
    return sentence;
}

bool Passes::next()
{
    if (m_way == Way::SinglePass || m_pass >= m_repeats)
        return false;
    ++m_pass;
    return true;
}

void Passes::record(int sentence, std::shared_ptr<RepeatedUserAnswer> answer, Earlier earlier)
{
    answer->tryCount = QString::number(m_repeats);
    const int done = m_way == Way::SinglePass ? m_repeats : m_pass;
    answer->currentRepeatCount = QString::number(std::min(m_repeats, std::max(done, count(sentence))));
    const QString &id = m_sentences.at(sentence);
    if (earlier == Earlier::Replaced)
        m_history->modifyUserAnswer(id, std::move(answer));
    else
        m_history->addUserAnswer(id, std::move(answer));
    m_history->updateLastQuestId(QString::number(sentence + 1));
}
