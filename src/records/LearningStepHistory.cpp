/*
 * Tracks the questions and answers of one study step, derives points, progress and study time from
 * them, and saves and restores them as XML. Totals have two sources: the questions in
 * m_stepQuestions and the sums in m_carried, which stand in when a document holds no StudyResult.
 * New answers enter through addUserAnswer, which uses the number of questions done to tell first
 * answers from retries. Progress decides whether a study period counts, so start has to come
 * before the answers whose time should be counted.
 */
#include "records/LearningStepHistory.h"

#include "foundation/Clock.h"
#include "foundation/Numbers.h"
#include "foundation/UtilApi.h"

#include <cmath>

namespace
{

/// The decimal number at the start of a kept text; 0 without one.
double realOf(const QString &text)
{
    const double number = leadingReal(text);
    return qIsFinite(number) ? number : 0;
}

} // namespace

qint32 LearningStepHistory::kxPoint() const
{
    double points = m_carried.kxpoint + bonusKXPoint;
    for (const auto &question : m_stepQuestions.values())
        points += question->kxPoint();
    return withoutFraction(points);
}

qint32 LearningStepHistory::kxLearningPoint() const
{
    double points = m_carried.kxLearningPoint + bonusKXPoint;
    for (const auto &question : m_stepQuestions.values())
        points += question->kxLearingPoint();
    // Points are truncated before the cap is applied, and a negative maximum means no cap: 12.8
    // points give 12 without one and 10 with a maximum of 10.
    return withoutFraction(maxKXPoint < 0 ? points : std::min(std::trunc(points), maxKXPoint));
}

double LearningStepHistory::doneCount() const
{
    // The carried index counts from zero and is -1 without carried answers, so 4 stands for five
    // questions done and -1 for none.
    double done = m_carried.lastQIndex + 1.0;
    for (const auto &question : m_stepQuestions.values())
        done += question->isAnswered();
    return done;
}

void LearningStepHistory::setQuestions(int count, int maxPoints)
{
    selectedQuestCount = count;
    totalQuestCount = count;
    // With 40 points earned and a new maximum of 30, the maximum becomes 40.
    maxKXPoint = std::max(maxPoints, kxLearningPoint()); // what was earned with a longer list stays
}

int LearningStepHistory::countQuestions(const QStringList &ids)
{
    m_isAllGone = ids.isEmpty();
    // The set drops IDs that occur in both lists: 1, 2, 3 kept and 3, 4 asked make 4. A carried
    // index of 5 raises that to 6.
    const QStringList all = m_stepQuestions.keys() + ids;
    const auto count = double(QSet<QString>(all.begin(), all.end()).size());
    return withoutFraction(std::max(count, m_carried.lastQIndex + 1.0)); // also those whose answers were not kept
}

double LearningStepHistory::progressRate() const
{
    return selectedQuestCount == 0 ? 0 : doneCount() * 100 / selectedQuestCount;
}

bool LearningStepHistory::addStepQuestion(std::shared_ptr<StepQuestion> question)
{
    if (!m_records.check(*question))
        return false;
    const QString id = question->qId;
    return UtilApi::putLHM(m_stepQuestions, id, std::move(question));
}

void LearningStepHistory::modifyStepQuestion(std::shared_ptr<StepQuestion> question)
{
    const auto place = m_stepQuestions.keys().indexOf(question->qId);
    if (place < 0) {
        addStepQuestion(std::move(question));
        return;
    }
    if (!m_records.check(*question))
        return;
    // Assigning in place keeps the question's position, which decides in writeQuestions whether it
    // is saved.
    m_stepQuestions.values()[place] = std::move(question);
}

std::shared_ptr<StepQuestion> LearningStepHistory::questionFor(const QString &id)
{
    if (const auto question = getStepQuestion(id))
        return question;
    const auto question = createStepQuestion(id);
    addStepQuestion(question);
    return question;
}

bool LearningStepHistory::addUserAnswer(const QString &id, std::shared_ptr<UserAnswer> answer)
{
    if (!m_records.check(*answer))
        return false;
    if (!m_stepQuestions.containsKey(id) && progressRate() >= 100) {
        UtilApi::tracelog("MAIN", "모든 학습 저장 종료... 더 이상 문제를 추가 할 수 없음.");
        return false;
    }
    const auto question = questionFor(id);
    // Taken before the new answer is stored. With questions 0 to 4 done it is 4: an answer without
    // detail to question 3 is a retry, one to question 5 a first answer.
    const double lastQIndex = doneCount() - 1;
    if (!answer->detailSave)
        Log2File::getInstance().logging(
            "LearningStepHistory", Log2File::DEBUG, "index :: {0}lastQIndex :: {1}", leadingInteger(id), lastQIndex);
    // without detail, an answer to a question that is done already is a retry
    if (answer->detailSave || leadingInteger(id) > lastQIndex) {
        question->addUserAnswer(std::move(answer));
        m_lastQuestId = id;
    } else if (!question->addRetryUserAnswer(*answer)) {
        // When the question does not take the retry, its points go to the carried total, so they
        // count in kxPoint but not in kxLearningPoint.
        m_carried.kxpoint += answer->retryKXpoint();
    }
    return true;
}

void LearningStepHistory::modifyUserAnswer(const QString &id, std::shared_ptr<UserAnswer> answer)
{
    if (m_records.check(*answer))
        questionFor(id)->modifyUserAnswer(std::move(answer));
}

void LearningStepHistory::delUserAnswerByUserId(const QString &id, const QString &userId)
{
    if (const auto question = getStepQuestion(id))
        question->delUserAnswerByUserId(userId);
}

bool LearningStepHistory::isDoneQuest(const QString &id) const
{
    if (m_stepQuestions.containsKey(id))
        return true;
    // Carried answers are known by index only, so an ID that is no number cannot match them.
    const qint32 index = UtilApi::parseInteger(id, -1);
    return m_carried.lastQIndex >= 0 && index != -1 && index <= m_carried.lastQIndex;
}

void LearningStepHistory::start()
{
    m_periodStart = Clock::instance().milliseconds();
    m_progressAtStart = progressRate();
    m_wasStarted = true;
}

void LearningStepHistory::countTime()
{
    // Without progress the period stays open with its start unmoved, so the waiting time is still
    // counted if progress moves before the period ends.
    if (!m_periodStart || (m_progressAtStart < 100 && progressRate() == m_progressAtStart))
        return;
    // Rounds to the nearest second and moves the start by the same amount, so repeated calls lose
    // no remainder: 2600 ms count as 3 s, and the next call begins 400 ms short.
    const qint64 seconds = (Clock::instance().milliseconds() - *m_periodStart + 500) / 1000;
    m_learningTime += seconds;
    *m_periodStart += seconds * 1000;
}

void LearningStepHistory::end()
{
    countTime();
    m_periodStart.reset();
}

double LearningStepHistory::learningTime()
{
    countTime();
    return m_learningTime;
}

void LearningStepHistory::writeToXMLNode(XmlElement &element)
{
    KeptField("current_q_id", m_lastQuestId).write(element);
    KeptField("selected_q_count", selectedQuestCount).write(element);
    KeptField("q_count", totalQuestCount).write(element);
    KeptField("study_skip", studySkip).write(element);
    KeptField("path_num", pathNum).write(element);
    if (isSaveOnlyStepInfo)
        return;
    element.setAttribute("kx", textForm(kxPoint()));
    element.setAttribute("bonus_kx", textForm(bonusKXPoint));
    element.setAttribute("max_kx", textForm(maxKXPoint));
    element.setAttribute("learning_kx", textForm(kxLearningPoint()));
    element.setAttribute("progress", textForm(std::min(progressRate(), 100.0)));
    element.setAttribute("time", textForm(learningTime()));
    writeQuestions(element);
}

void LearningStepHistory::writeQuestions(XmlElement &element) const
{
    XmlElement result("StudyResult");
    const auto &questions = m_stepQuestions.values();
    for (const auto &question : questions.first(std::clamp<qsizetype>(selectedQuestCount, 0, questions.size()))) {
        XmlElement questionElement("Question");
        question->writeToXMLNode(questionElement);
        for (const auto &answer : question->userAnswers().values()) {
            if (answer->detailSave)
                answer->writeToXMLNode(questionElement.append(XmlElement("UserAnswer")));
        }
        // A question that ends up without child elements is left out. If none remains, StudyResult
        // is missing too, and the next reading relies on the totals.
        if (!questionElement.children().empty())
            result.append(std::move(questionElement));
    }
    if (!result.children().empty())
        element.append(std::move(result));
}

void LearningStepHistory::readFromXMLNode(const XmlElement &element)
{
    m_lastQuestId = element.attribute("current_q_id");
    // Has to be set before readQuestions, which stops at this count.
    selectedQuestCount = leadingInteger(element.attribute("selected_q_count"));
    totalQuestCount = leadingInteger(element.attribute("q_count"));
    studySkip = element.attribute("study_skip");
    pathNum = leadingInteger(element.attribute("path_num"));
    m_learningTime = realOf(element.attribute("time"));
    maxKXPoint = realOf(element.attribute("max_kx"));
    bonusKXPoint = realOf(element.attribute("bonus_kx"));
    if (const XmlElement *result = element.child("StudyResult")) {
        readQuestions(*result);
        return;
    }
    // kxPoint and kxLearningPoint add the bonus again, so it is taken out here: a kx of 30 with a
    // bonus of 5 carries 25.
    m_carried.kxpoint = leadingInteger(element.attribute("kx")) - bonusKXPoint;
    m_carried.kxLearningPoint = leadingInteger(element.attribute("learning_kx")) - bonusKXPoint;
    m_carried.lastQIndex = UtilApi::parseInteger(m_lastQuestId, -1);
}

void LearningStepHistory::readQuestions(const XmlElement &result)
{
    for (const XmlElement &questionElement : result.children()) {
        if (m_acQid.size() >= selectedQuestCount)
            break;
        const auto question = createStepQuestion();
        question->readFromXMLNode(questionElement);
        for (const XmlElement &answerElement : questionElement.children()) {
            const auto answer = createUserAnswer();
            answer->readFromXMLNode(answerElement);
            question->modifyUserAnswer(answer);
        }
        m_acQid.append(question->qId);
        m_stepQuestions.put(question->qId, question);
    }
}
