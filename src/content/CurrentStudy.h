#pragma once

#include "content/LCStudyCodeEnum.h"
#include "content/StudyTypeEnum.h"

/// What a contents must know of the study that runs with it. The learning manager implements it too; this class itself
/// answers as long as there is none.
class CurrentStudy
{
public:
    /// That of the application's globals.
    static const CurrentStudy &instance();
    virtual ~CurrentStudy() = default;

    virtual StudyTypeEnum studyType() const { return StudyTypeEnum::TextReading; }
    /// That of the homework.
    virtual LCStudyCodeEnum lcStudyCode() const { return LCStudyCodeEnum::FD; }
};
