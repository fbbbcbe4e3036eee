#include "pages/dictation/TryPage.h"

#include "foundation/Const.h"
#include "globals/MessageManager.h"
#include "records/StepHistories.h"

#include <algorithm>

namespace dictation
{

namespace
{

constexpr int PointsOfHint = -3;
constexpr int PointsOfRetry = 5;

} // namespace

TryPage::TryPage(const AnswerRules &rules, const TrySettings &settings, QString pictures)
    : SentencePage(rules, settings.isHomework, settings.canTyping)
    , m_settings(settings)
    , m_pictures(std::move(pictures))
{
}

void TryPage::setStudyStepEntity(std::shared_ptr<StudyStepEntity> entity)
{
    StudyPageGroup::setStudyStepEntity(entity);
    if (const auto text = std::dynamic_pointer_cast<DefaultStudyInfo>(entity))
        setLines(StudyLines::ofStep(*text, {"MF", "MFX"}));
}

void TryPage::setLearningStepHistory(std::shared_ptr<LearningStepHistory> history)
{
    StudyPageGroup::setLearningStepHistory(history);
    QStringList ids;
    for (int position = 0; position < count(); ++position)
        ids.append(QString::number(position));
    const int questions = history->countQuestions(ids);
    history->setQuestions(questions, BonusPlan::maximum(questions, m_settings.answer));
    std::dynamic_pointer_cast<DCLearningStepHistory>(history)->repeatCount = m_settings.repeat;
    for (const QString &id : history->stepQuestions().keys()) {
        const auto answer = answerTo(id);
        if (!answer)
            continue;
        answer->repeatCount = m_settings.repeat; // the homework may ask for more by now than when it was stored
        while (!ids.contains(id) && answer->tryCount() < answer->repeatCount)
            answer->addDCOneAnswer({}); // it has gone from the text, so nobody can try it again
    }
}

std::optional<SPGInformation> TryPage::information() const
{
    return SPGInformation{.mainText = message(notice().texts + "main"),
        .subText = message(notice().texts + "sub"),
        .soundUrl = directionPath(message(notice().sound))};
}

StudyPageGroup::DownloadJobs TryPage::downloadImagesInfo() const
{
    return filesOfPage({message(notice().sound)}, m_pictures);
}

QString TryPage::message(const QString &key, const QStringList &arguments) const
{
    return MessageManager::instance().getMessageArgs(stepCode(), key, Const::levelCode(), "KOR", arguments);
}

std::shared_ptr<DCUserAnswer> TryPage::answerTo(const QString &id) const
{
    const auto question = learningStepHistory()->getStepQuestion(id);
    return question ? std::dynamic_pointer_cast<DCUserAnswer>(question->getUserAnswer({})) : nullptr;
}

int TryPage::tries(int position) const
{
    const auto answer = answerTo(QString::number(position));
    return answer ? answer->tryCount() : 0;
}

/// The first sentence with the fewest tries.
int TryPage::firstOpen() const
{
    int first = 0;
    for (int position = 1; position < count(); ++position) {
        if (tries(position) < tries(first))
            first = position;
    }
    return first;
}

bool TryPage::isComplete() const
{
    return tries(firstOpen()) >= m_settings.repeat;
}

int TryPage::repeat() const
{
    return count() == 0 ? 0 : std::max(m_settings.repeat - tries(firstOpen()), 0);
}

void TryPage::startStudy(int)
{
    if (count() == 0) {
        invokeEndStudy();
        return;
    }
    m_isRetry = isComplete();
    beginAt(m_isRetry ? 0 : firstOpen());
}

void TryPage::startAgain()
{
    m_isRetry = true;
    beginAt(0);
}

void TryPage::beginAt(int position)
{
    oweBonuses(position);
    beginPass(position);
}

void TryPage::startPass(int position)
{
    m_position = position;
    if (!std::exchange(m_wasPastSaid, true))
        sayPast(position);
    moveTo(position);
}

void TryPage::moveTo(int position)
{
    if (position == 0)
        m_plan.clear();
    else
        m_plan.draw(position - 1, count());
    m_position = position;
    chooseKind();
    beginTry();
    m_try.bonusMultiply = m_plan.take(position);
    present();
}

void TryPage::present()
{
    SentencePage::present(m_position % int(lines().size()));
}

void TryPage::beginTry()
{
    const TrySettings::Way &way = isDictation() ? m_settings.dictation : m_settings.composition;
    setAnswering(way.studyType, way.blankPercent);
    m_try = {.hitMinusPoint = PointsOfHint};
    if (m_isRetry) {
        m_try.retryKXPoint = PointsOfRetry;
        return;
    }
    m_try.kxPoint = m_settings.answer;
    m_try.wrongMinusPoint = isClick() ? m_settings.clickWrong : m_settings.typingWrong;
}

void TryPage::goOn()
{
    if (!m_isRetry && isComplete()) {
        m_isRetry = true;
        finishStudy(true);
        return;
    }
    int next = m_position + 1;
    // a text that has grown lacks tries at its new sentences only
    while (isHomework() && !m_isRetry && next < count() && tries(next) >= m_settings.repeat)
        ++next;
    if (next < count())
        moveTo(next);
    else if (m_isRetry)
        finishStudy(true);
    else
        beginPass(firstOpen());
}

int TryPage::takeWrong()
{
    ++m_try.wrongCount;
    if (isDone())
        return 0;
    return isClick() ? m_settings.clickWrong : m_settings.typingWrong;
}

int TryPage::takeHint()
{
    ++m_try.useHitCount;
    return PointsOfHint;
}

bool TryPage::hasHintLeft() const
{
    return m_settings.hintCount < 0 || m_try.useHitCount < m_settings.hintCount;
}

void TryPage::passOver()
{
    later(0, [this] { skip(); });
}

/// The same sentence comes again, with other blanks.
void TryPage::blockEnded()
{
    beginTry();
    m_try.bonusMultiply = m_plan.take(m_position);
    present();
}

void TryPage::record()
{
    const auto &history = learningStepHistory();
    const QString id = QString::number(m_position);
    auto question = history->getStepQuestion(id);
    if (!question) {
        question = history->createStepQuestion(id);
        question->qText = line().text->textEN();
        history->addStepQuestion(question);
    }
    if (!answerTo(id))
        question->addUserAnswer(history->createUserAnswer());
    answerTo(id)->addDCOneAnswer(m_try);
    history->updateLastQuestId(id);
    invokeProcess();
}

void TryPage::skip()
{
    m_try.kxPoint = 0;
    m_try.retryKXPoint = 0;
    record();
    goOn();
}

void TryPage::goBack()
{
    --m_position;
    beginTry();
    m_try.kxPoint = 0;
    present();
}

} // namespace dictation
