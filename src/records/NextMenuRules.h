#pragma once

#include "records/LearningManager.h"

/// Which step follows another: rules for listening contents, whose sentence steps are done script by script, and rules
/// for all others.
namespace NextMenuRules
{

MenuStepInfo::Node ofReading(const MenuStepInfo &root, const QString &menuCode, bool skipsMenu);

struct ListeningResult {
    MenuStepInfo::Node next;
    bool wentToNextScript = false;
};
/// Steps that are marked to be passed over count only when the marks are not honoured.
ListeningResult ofListening(LearningManager &study, QString menuCode, bool honoursSkip);

} // namespace NextMenuRules
