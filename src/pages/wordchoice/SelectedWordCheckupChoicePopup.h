#pragma once

#include "study/StepTypePopup.h"
#include "study/WordCheckupChoiceTypeEnum.h"

namespace wordchoice
{

/// Are the words tested, or does the learner choose them?
class SelectedWordCheckupChoicePopup : public StepTypePopup
{
    Q_OBJECT

public:
    SelectedWordCheckupChoicePopup()
        : StepTypePopup("Select Word mode.", "Select how to choose word you’d like to study.",
            {{"btnCheckupType", value(WordCheckupChoiceTypeEnum::wordCheckup),
                 "Check up을 통해\n모르는 단어 선별 후 학습", "pop_checkup", "over"},
                {"btnChoiceType", value(WordCheckupChoiceTypeEnum::wordChoice), "모르는 단어를\n직접 선택하여 학습",
                    "pop_choice", "over"}})
    {
    }
};

} // namespace wordchoice
