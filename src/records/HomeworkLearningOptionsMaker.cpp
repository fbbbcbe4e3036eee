/*
 * Turns a homework's XML into learning options, which hold step codes, each with its own options.
 * The newer form is read through FLOW, LOGICALSTEP and PHYSICALSTEP, and steps that are unused or
 * switched off are left out. The older form is read through STUDYTYPE, STUDYSTEPS and STUDYSTEP,
 * and its steps are taken as they stand.
 */
#include "records/HomeworkLearningOptionsMaker.h"

#include "foundation/UtilApi.h"
#include "foundation/XmlElement.h"

namespace
{

using StepOptions = LearningOptions::StepOptions;

/// The step's own text where an older one names it; unknown texts stay as they are.
QString stepCodeOf(const QString &text)
{
    const auto step = Convert<StudyStepCodeEnum>(text);
    return step ? value(*step) : text;
}

StepOptions optionsOf(const XmlElement &physicalStep)
{
    StepOptions options;
    for (const XmlElement *list : physicalStep.children("OPTIONS")) {
        for (const XmlElement *option : list->children("OPTION"))
            options.put(option->attribute("id"), option->attribute("value"));
    }
    return options;
}

/// An option that is missing counts as on. The one for the whole step may name it by its older text.
bool isSwitchedOff(const StepOptions &options, const QString &id)
{
    // Compares key by key, because a lookup by the id would miss an older text. Whatever isn't T
    // counts as off, even an empty value.
    for (qsizetype i = 0; i < options.size(); ++i) {
        if (stepCodeOf(options.keys().at(i)) == id && options.values().at(i) != "T")
            return true;
    }
    return false;
}

bool isStudied(const QString &stepCode, const StepOptions &options)
{
    const auto isOff = [&options](const char *id) { return isSwitchedOff(options, id); };
    if (isSwitchedOff(options, stepCode))
        return false;
    // Two exercises in one step: it goes only when both are off. With dictation off and
    // composition on it stays.
    if (stepCode == "DTCP")
        return !isOff("dictation") || !isOff("composition");
    // Here a single one of the three switched off is enough to drop the step.
    if (stepCode == "SPSR" || stepCode == "SPTR" || stepCode == "SPSE")
        return !isOff("speakingsentence") && !isOff("speakingtranslation") && !isOff("speakingrecognition");
    return stepCode != "VCSP" || !isOff("voca_speaking");
}

QList<const XmlElement *> usedSteps(const XmlElement &parent, const QString &name)
{
    QList<const XmlElement *> steps = parent.children(name);
    // A step without the attribute is dropped, too. The pointers lead into the parsed document,
    // which has to outlive the list.
    steps.removeIf([](const XmlElement *step) { return step->attribute("USE_YN") != "Y"; });
    return steps;
}

} // namespace

std::optional<LearningOptions> HomeworkLearningOptionsMaker::makeNewLearningOptions(const QString &text)
{
    if (text.isEmpty())
        return std::nullopt;
    LearningOptions options(LearningOptions::HomeworkLearningOption);
    // Stands for a document that can be read but has no FLOW.
    QString whyNot = "no FLOW";
    const auto homework = XmlElement::parseDocument(text, &whyNot);
    const auto flows = homework ? homework->children("FLOW") : QList<const XmlElement *>();
    // The result has no steps here, which is not the same as the `nullopt` for an empty text.
    if (flows.isEmpty()) {
        UtilApi::tracelog("ERROR", "makeNewLearningOptions", whyNot);
        return options;
    }
    // Taken from the first flow alone, while the steps are gathered from all of them.
    options.speakLevel = flows.first()->attribute("SMODE");
    for (const XmlElement *flow : flows) {
        for (const XmlElement *logicalStep : usedSteps(*flow, "LOGICALSTEP")) {
            for (const XmlElement *step : usedSteps(*logicalStep, "PHYSICALSTEP")) {
                const QString stepCode = stepCodeOf(step->attribute("STEPCD"));
                const StepOptions own = optionsOf(*step);
                if (isStudied(stepCode, own))
                    options.addOptions(stepCode, own);
            }
        }
    }
    return options;
}

std::optional<LearningOptions> HomeworkLearningOptionsMaker::makeLearningOptions(const QString &text)
{
    // A document that can be read but has no STUDYTYPE gives options without steps, not `nullopt`.
    const auto homework = XmlElement::parseDocument(text);
    if (!homework)
        return std::nullopt;
    LearningOptions options(LearningOptions::HomeworkLearningOption);
    for (const XmlElement *type : homework->children("STUDYTYPE")) {
        for (const XmlElement *steps : type->children("STUDYSTEPS")) {
            for (const XmlElement *step : steps->children("STUDYSTEP")) {
                StepOptions own;
                for (const XmlElement *option : step->children("SUB_CATEGORY"))
                    own.put(option->attribute("NAME"), option->attribute("VALUE"));
                // The code goes in without `stepCodeOf`, unlike in the newer form.
                options.addOptions(step->attribute("STEPCODE"), own);
            }
        }
    }
    return options;
}
