/*
 * Computes progress for steps that are repeated and stores what these histories keep beyond the
 * base class. RepeatedStepHistory does the counting and asks its subclasses, through
 * repeatsDone(answer), how many repeats one answer stands for. The reading result is shared by two
 * otherwise separate histories, so free functions write and read it after the base class has done
 * its part.
 */
#include "records/StepHistories.h"

#include "foundation/Numbers.h"
#include "records/DCUserAnswer.h"
#include "records/StepAnswers.h"

namespace
{

// One list serves both directions, so the attribute names cannot drift apart. The result is not
// const because reading fills its members through these fields.
KeptFields keptFields(ReadingResult &result)
{
    return {{"my_speed", result.myReadingSpeed}, {"original_speed", result.orginalSpeed},
        {"result_desc", result.resultDesc}};
}

void write(ReadingResult &result, XmlElement &element)
{
    for (const KeptField &field : keptFields(result))
        field.write(element);
}

void read(ReadingResult &result, const XmlElement &element)
{
    for (const KeptField &field : keptFields(result))
        field.read(element);
}

} // namespace

void ReadingLearningStepHistory::writeToXMLNode(XmlElement &element)
{
    LearningStepHistory::writeToXMLNode(element);
    write(*this, element);
}

void ReadingLearningStepHistory::readFromXMLNode(const XmlElement &element)
{
    LearningStepHistory::readFromXMLNode(element);
    read(*this, element);
}

// The cap keeps extra repeats of one question from hiding missing ones of another. With
// repeatCount 2 and answers at 3 and 1 the sum is 3, which is 75 percent of two questions;
// uncapped it would be 4 and look complete.
double RepeatedStepHistory::repeatsDone() const
{
    double done = 0;
    for (const auto &question : stepQuestions().values()) {
        if (const UserAnswer *answer = question->firstAnswer())
            done += std::min(repeatsDone(*answer), repeatCount); // a homework may ask for fewer by now
    }
    return done;
}

double RepeatedStepHistory::progressRate() const
{
    // Nothing to do, be it no selected question or no repeats, gives 0 and avoids the division.
    const double wanted = double(selectedQuestCount) * repeatCount;
    return wanted == 0 ? 0 : repeatsDone() * 100 / wanted;
}

// A mean without its fraction: 7 repeats over 5 questions give 1. Two questions with 2 and 0
// repeats also give 1, although one has not been worked through.
qint32 RepeatedStepHistory::currentRepeatCount() const
{
    return selectedQuestCount == 0 ? 0 : withoutFraction(repeatsDone() / selectedQuestCount);
}

void RepeatedStepHistory::writeToXMLNode(XmlElement &element)
{
    LearningStepHistory::writeToXMLNode(element);
    element.setAttribute("repeat_count", QString::number(repeatCount));
}

void RepeatedStepHistory::readFromXMLNode(const XmlElement &element)
{
    // Read before the base class's part, since DCLearningStepHistory makes new answers with
    // repeatCount.
    repeatCount = leadingInteger(element.attribute("repeat_count"));
    LearningStepHistory::readFromXMLNode(element);
}

// An answer of another type counts as no repeat.
qint32 ListeningPageLearningStepHistory::repeatsDone(const UserAnswer &answer) const
{
    const auto *repeated = dynamic_cast<const RepeatedUserAnswer *>(&answer);
    return repeated ? leadingInteger(repeated->currentRepeatCount) : 0;
}

// The step code decides, not the class: Reading ignores repeatCount in its progress, though it is
// still written and read.
double FollowReadingLearningStepHistory::progressRate() const
{
    return stepCode == StudyStepCodeEnum::Reading ? LearningStepHistory::progressRate()
                                                  : ListeningPageLearningStepHistory::progressRate();
}

void FollowReadingLearningStepHistory::writeToXMLNode(XmlElement &element)
{
    ListeningPageLearningStepHistory::writeToXMLNode(element);
    write(*this, element);
}

void FollowReadingLearningStepHistory::readFromXMLNode(const XmlElement &element)
{
    ListeningPageLearningStepHistory::readFromXMLNode(element);
    read(*this, element);
}

std::shared_ptr<UserAnswer> DCLearningStepHistory::newUserAnswer() const
{
    return std::make_shared<DCUserAnswer>(repeatCount);
}

qint32 DCLearningStepHistory::repeatsDone(const UserAnswer &answer) const
{
    const auto *tries = dynamic_cast<const DCUserAnswer *>(&answer);
    return tries ? tries->tryCount() : 0;
}

void QuizLearningStepHistory::readFromXMLNode(const XmlElement &element)
{
    LearningStepHistory::readFromXMLNode(element);
    // Has to follow the base class's reading; the other way round, whatever that leaves in
    // m_carried would stay.
    m_carried = {};
}
