#pragma once

#include <QString>

/// The study in progress, as rooms below the learning records see it.
class ILearningManager
{
public:
    virtual ~ILearningManager() = default;

    /// The study type of the contents being studied.
    virtual QString studyTypeCode() const = 0;
    /// The listening study code of the homework; empty without one.
    virtual QString lcStudyCode() const = 0;
};
