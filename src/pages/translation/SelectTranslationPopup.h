#pragma once

#include "pages/translation/TranslationTypeEnum.h"
#include "study/StepTypePopup.h"

namespace translation
{

/// Is the translation one of five, or does the learner type it?
class SelectTranslationPopup : public StepTypePopup
{
    Q_OBJECT

public:
    SelectTranslationPopup()
        : StepTypePopup("Select Translation mode.", "Select how to translate the sentences.",
            {{"btnCheckupType", value(TranslationTypeEnum::transLation), "5지 선다 객관식\n해석 문제풀기",
                 "pop_checkup", "over"},
                {"btnChoiceType", value(TranslationTypeEnum::transLationNew), "영문에 맞춰\n직접 타이핑하여 해석",
                    "pop_choice", "over"}})
    {
    }
};

} // namespace translation
