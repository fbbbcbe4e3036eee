#pragma once

#include "foundation/Const.h"
#include "globals/MessageManager.h"
#include "pages/dictation/DictationCompositionTypeEnums.h"
#include "study/StepTypePopup.h"

namespace dictation
{

/// Dictation, composition, both, or a mixture?
class SelectedDictationCompositionTypePopup : public StepTypePopup
{
    Q_OBJECT

public:
    SelectedDictationCompositionTypePopup()
        : StepTypePopup(message("DTCPTypeTitle"), message("DTCPTypeDesc"),
            {answer("Dictation", DictationCompositionTypeEnums::Dictation),
                answer("Composition", DictationCompositionTypeEnums::Composition),
                answer("All", DictationCompositionTypeEnums::All), answer("Mix", DictationCompositionTypeEnums::Mix)})
    {
    }

private:
    static QString message(const QString &key)
    {
        return MessageManager::instance().getMessage("DTCP", key, Const::levelCode());
    }
    static Answer answer(const QString &name, DictationCompositionTypeEnums type)
    {
        return {"btn" + name, value(type), {}, "btn_dtcp_" + name.toLower()};
    }
};

} // namespace dictation
