/*
 * Finds the running study behind the learning manager. A missing or unrelated manager yields the
 * shared default.
 */
#include "content/CurrentStudy.h"

#include "globals/AppGlobalInfos.h"

const CurrentStudy &CurrentStudy::instance()
{
    static const CurrentStudy none;
    const auto *study = dynamic_cast<const CurrentStudy *>(AppGlobalInfos::getInstance().learningManager());
    return study ? *study : none;
}
