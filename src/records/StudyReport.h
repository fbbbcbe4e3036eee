#pragma once

#include "records/LearningManager.h"

/// The message with which a study ends: the rows of its points, its ranking and its steps, and of a homework also those
/// of its quiz and of the homework itself. The server stores all of them or none.
class StudyReport
{
public:
    static KXMessage make(LearningManager &study, const IStoreHistory &store);
};
