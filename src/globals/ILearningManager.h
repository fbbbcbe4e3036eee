#pragma once

/// The study in progress, which the globals keep for the whole run without knowing its inside.
class ILearningManager
{
public:
    virtual ~ILearningManager() = default;
};
