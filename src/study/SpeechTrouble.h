#pragma once

#include "records/LearningStepHistory.h"
#include "study/Turn.h"

/// After so many recordings in a row that could not be made or judged, the learner can't go on here.
constexpr int MostFailedRecordings = 3;

/// Tells him so, marks the step to be passed over while others remain, and calls when he has read it. The next good
/// recording clears `studySkip`.
void passOverStep(LearningStepHistory &history, Turn &turn, Clock::Call then);
