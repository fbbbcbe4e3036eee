#pragma once

#include "records/LearningStepHistory.h"

/// The histories of steps that count their progress in another way or keep more than a LearningStepHistory does.
/// StepRecords says which step has which.

/// How fast the learner read, as the reading page words it.
struct ReadingResult {
    QString myReadingSpeed;
    QString orginalSpeed;
    QString resultDesc;
};

class ReadingLearningStepHistory : public LearningStepHistory, public ReadingResult
{
public:
    using LearningStepHistory::LearningStepHistory;

    void writeToXMLNode(XmlElement &element) override;
    void readFromXMLNode(const XmlElement &element) override;
};

/// A step whose questions are worked through several times over.
class RepeatedStepHistory : public LearningStepHistory
{
public:
    using LearningStepHistory::LearningStepHistory;

    double progressRate() const override;
    /// How many times all questions have been worked through.
    qint32 currentRepeatCount() const;

    void writeToXMLNode(XmlElement &element) override;
    void readFromXMLNode(const XmlElement &element) override;

    qint32 repeatCount = 1;

private:
    /// How many repeats of its question an answer stands for.
    virtual qint32 repeatsDone(const UserAnswer &answer) const = 0;
    double repeatsDone() const;
};

class ListeningPageLearningStepHistory : public RepeatedStepHistory
{
public:
    using RepeatedStepHistory::RepeatedStepHistory;

private:
    qint32 repeatsDone(const UserAnswer &answer) const override;
};

/// Reading of elementary books has this history too, but is read once: it counts like any step and takes the reading
/// page's result.
class FollowReadingLearningStepHistory : public ListeningPageLearningStepHistory, public ReadingResult
{
public:
    using ListeningPageLearningStepHistory::ListeningPageLearningStepHistory;

    double progressRate() const override;

    void writeToXMLNode(XmlElement &element) override;
    void readFromXMLNode(const XmlElement &element) override;
};

class DCLearningStepHistory : public RepeatedStepHistory
{
public:
    using RepeatedStepHistory::RepeatedStepHistory;

private:
    /// It takes as many tries as the step is repeated.
    std::shared_ptr<UserAnswer> newUserAnswer() const override;
    qint32 repeatsDone(const UserAnswer &answer) const override;
};

/// The quiz keeps its answers once it is complete; before, it starts anew.
class QuizLearningStepHistory : public LearningStepHistory
{
public:
    using LearningStepHistory::LearningStepHistory;

    void readFromXMLNode(const XmlElement &element) override;
};
