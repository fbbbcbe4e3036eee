#pragma once

#include "records/LearningManager.h"

/// Which step follows another: rules for listening contents, whose sentence steps are done script by script, and rules
/// for all others.
namespace NextMenuRules
{

struct Result {
    MenuStepInfo::Node next;
    bool wentToNextScript = false;
    bool isFinishOutsideMic = false; ///< only steps are left that are marked to be passed over
};
/// Moves the study unit to the script that is studied next. The menus that are passed over are never the answer.
Result next(
    const LearningManager &study, const MenuStepInfo &root, const QString &menuCode, const QStringList &passedOver);

} // namespace NextMenuRules
