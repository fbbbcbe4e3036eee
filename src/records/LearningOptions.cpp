/*
 * Keeps the options of each study step under the step's text and turns an option's text into a
 * bounded whole number.
 */
#include "records/LearningOptions.h"

#include "foundation/Numbers.h"
#include "foundation/UtilApi.h"

#include <cmath>

int LearningOptions::getNumber(StudyStepCodeEnum stepCode, const QString &id, int standard, int least, int most) const
{
    const QString text = getStepOptions(stepCode).get(id);
    const double number = std::trunc(wholeReal(text));
    // A NaN fails the comparison and gives the standard. The cap comes before the cast: 7.9 with
    // most 5 becomes 7, then 5.
    return !text.isEmpty() && number >= least ? int(std::min<double>(number, most)) : standard;
}

void LearningOptions::addOptions(const QString &stepCode, const StepOptions &options)
{
    UtilApi::putLHM(m_steps, stepCode, {});
    StepOptions &own = m_steps.values()[m_steps.keys().indexOf(stepCode)];
    own.keys() += options.keys();
    own.values() += options.values();
}

void LearningOptions::setOption(StudyStepCodeEnum stepCode, const QString &id, const QString &value)
{
    const QString step = ::value(stepCode);
    UtilApi::putLHM(m_steps, step, {});
    StepOptions &own = m_steps.values()[m_steps.keys().indexOf(step)];
    // Repeats because addOptions can append an ID that is already there.
    while (own.remove(id)) { }
    own.put(id, value);
}
