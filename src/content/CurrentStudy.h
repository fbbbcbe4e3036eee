#pragma once

#include "content/LCStudyCodeEnum.h"
#include "content/StudyTypeEnum.h"

/// What a contents must know of the study that runs with it. The learning records answer; this class itself answers
/// for a study that has none yet.
class CurrentStudy
{
public:
    static const CurrentStudy &instance();
    /// Puts the study that runs now in place; nullptr when it ends.
    static void replace(const CurrentStudy *study);

    virtual ~CurrentStudy() = default;

    virtual StudyTypeEnum studyType() const { return StudyTypeEnum::TextReading; }
    /// That of the homework.
    virtual LCStudyCodeEnum lcStudyCode() const { return LCStudyCodeEnum::FD; }
};
