/*
 * Keeps one answer per user for a question and sums their points. The first answer gets base
 * points and is stored; later ones only add retry points to it, unless modifyUserAnswer replaces
 * it.
 */
#include "records/StepQuestion.h"

#include "foundation/Numbers.h"

// Adds up before the fraction is dropped, so 1.5 and 1.5 make 3, not 2.
qint32 StepQuestion::kxPoint() const
{
    double points = 0;
    for (const auto &answer : m_userAnswers.values())
        points += answer->kxpoint();
    return withoutFraction(points);
}

qint32 StepQuestion::kxLearingPoint() const
{
    double points = 0;
    for (const auto &answer : m_userAnswers.values())
        points += answer->kxLearingPoint();
    return withoutFraction(points);
}

// An answer that the records' check turns down is dropped without notice.
void StepQuestion::addUserAnswer(std::shared_ptr<UserAnswer> answer)
{
    if (!records.check(*answer))
        return;
    if (const auto first = getUserAnswer(answer->userId)) {
        first->addRetryPoint(*answer);
        return;
    }
    answer->applyBasePoint();
    // Copied beforehand, as the order of evaluating a call's arguments is not fixed and the move
    // may empty answer first.
    const QString key = answer->userId;
    m_userAnswers.put(key, std::move(answer));
}

// False when the user has no answer yet; the retry is then not stored.
bool StepQuestion::addRetryUserAnswer(UserAnswer &answer)
{
    answer.applyBasePoint(false);
    const auto first = getUserAnswer(answer.userId);
    if (first)
        first->addRetryPoint(answer);
    return first != nullptr;
}

// The new answer keeps the points it brings, as neither base nor retry points are applied.
void StepQuestion::modifyUserAnswer(std::shared_ptr<UserAnswer> answer)
{
    if (!records.check(*answer))
        return;
    const QString key = answer->userId;
    m_userAnswers.remove(key);
    m_userAnswers.put(key, std::move(answer));
}

KeptFields StepQuestion::keptFields()
{
    KeptFields fields{{"id", qId}, {"correct_answer", correctAnswer}, {"q_text", qText}};
    for (KeptField &field : ownFields())
        fields.push_back(std::move(field));
    return fields;
}

void StepQuestion::writeToXMLNode(XmlElement &element)
{
    for (const KeptField &field : keptFields())
        field.write(element);
    element.setAttribute("type", value(qType));
}

void StepQuestion::readFromXMLNode(const XmlElement &element)
{
    for (const KeptField &field : keptFields())
        field.read(element);
    // A text that names no question type reads as None.
    qType = Convert<QuestionTypeEnum>(element.attribute("type")).value_or(QuestionTypeEnum::None);
}
