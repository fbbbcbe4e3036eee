#pragma once

#include "content/StudyStepCodeEnum.h"
#include "foundation/LinkedHashMap.h"

#include <limits>

enum class LearningOptionTypeEnums { HomeworkLearningOption, ClassLearningOption };
template <> struct EnumTexts<LearningOptionTypeEnums> {
    using enum LearningOptionTypeEnums;
    static constexpr EnumText<LearningOptionTypeEnums> all[]{
        {HomeworkLearningOption, u"HW"}, {ClassLearningOption, u"CL"}};
};

/// Which steps of a contents are studied and how, each with its options by their IDs. Without any step every one is
/// selected, as in class study. The type tells a homework from class study.
class LearningOptions
{
public:
    using StepOptions = LinkedHashMap<QString, QString>;
    using enum LearningOptionTypeEnums;

    explicit LearningOptions(LearningOptionTypeEnums optionType = ClassLearningOption)
        : optionType(optionType)
    {
    }

    bool isHomework() const { return optionType == HomeworkLearningOption; }

    /// A copy; setOption changes them. Empty for a step without options.
    const StepOptions getStepOptions(StudyStepCodeEnum stepCode) const { return m_steps.get(value(stepCode)); }
    /// An option that is a whole number. What is missing, no number or below the least is the standard; what is above
    /// the most, the most.
    int getNumber(StudyStepCodeEnum stepCode, const QString &id, int standard, int least,
        int most = std::numeric_limits<int>::max()) const;
    bool containsOptions(StudyStepCodeEnum stepCode) const { return m_steps.containsKey(value(stepCode)); }
    bool isSelectedStudyStepCode(StudyStepCodeEnum stepCode) const
    {
        return m_steps.isEmpty() || containsOptions(stepCode);
    }

    /// Selects a step, by its text, and adds to its options. Of two with the same ID the earlier holds.
    void addOptions(const QString &stepCode, const StepOptions &options);
    /// Puts a value in the place of the old one.
    void setOption(StudyStepCodeEnum stepCode, const QString &id, const QString &value);

    LearningOptionTypeEnums optionType;
    std::optional<QString> speakLevel; ///< how strict the speaking pages of a homework are

private:
    LinkedHashMap<QString, StepOptions> m_steps; ///< by the step's text
};
