#pragma once

#include "foundation/LinkedHashMap.h"
#include "records/QuestionTypeEnum.h"
#include "records/StepRecords.h"
#include "records/UserAnswer.h"

/// One question, sentence or word of a step and the answers to it, at most one under each key. The first answer under a
/// key stands with its base points; later ones only add their retry points to it.
class StepQuestion
{
public:
    explicit StepQuestion(const StepRecords &records, QString qId = {})
        : records(records)
        , qId(std::move(qId))
    {
    }
    virtual ~StepQuestion() = default;

    qint32 kxPoint() const;
    qint32 kxLearingPoint() const;

    /// In the order in which they came.
    const LinkedHashMap<QString, std::shared_ptr<UserAnswer>> &userAnswers() const { return m_userAnswers; }
    std::shared_ptr<UserAnswer> getUserAnswer(const QString &userId) const { return m_userAnswers.get(userId); }
    /// The first of all, or none.
    UserAnswer *firstAnswer() const { return isAnswered() ? m_userAnswers.values().first().get() : nullptr; }
    bool isAnswered() const { return !m_userAnswers.isEmpty(); }

    void addUserAnswer(std::shared_ptr<UserAnswer> answer);
    /// Counts the answer with its retry points only; false when there is none to add them to.
    bool addRetryUserAnswer(UserAnswer &answer);
    /// Puts the answer in place of the one under its key, with both kinds of points.
    void modifyUserAnswer(std::shared_ptr<UserAnswer> answer);
    void delUserAnswerByUserId(const QString &userId) { m_userAnswers.remove(userId); }

    /// The question's own attributes; its answers are elements of their own.
    void writeToXMLNode(XmlElement &element);
    void readFromXMLNode(const XmlElement &element);

    const StepRecords records; ///< of its step
    QString qId; ///< the key under which the history keeps the question
    QString qText;
    QString correctAnswer;
    QuestionTypeEnum qType = QuestionTypeEnum::None;

private:
    virtual KeptFields ownFields() { return {}; }
    KeptFields keptFields();

    LinkedHashMap<QString, std::shared_ptr<UserAnswer>> m_userAnswers;
};

class GrammarStepQuestion : public StepQuestion
{
public:
    using StepQuestion::StepQuestion;
};

/// One paragraph that the learner speaks, with both speakers' times.
class ParagraphStepQuestion : public StepQuestion
{
public:
    using StepQuestion::StepQuestion;

    QString studentTime, nativeTime;
    QString currentParagraphNumber; ///< counted from 1

private:
    KeptFields ownFields() override
    {
        return {
            {"_studentTime", studentTime}, {"_nativeTime", nativeTime}, {"currentParagraph", currentParagraphNumber}};
    }
};

/// One word; its ID is the English word.
class VocaStepQuestion : public StepQuestion
{
public:
    using StepQuestion::StepQuestion;

    QString selected = "N"; ///< "Y" when the word is chosen for study
    QString userSelect; ///< the word that the learner picked
    QString qIndex;

private:
    KeptFields ownFields() override
    {
        return {{"_selected", selected}, {"_userSelect", userSelect}, {"_qIndex", qIndex}};
    }
};
