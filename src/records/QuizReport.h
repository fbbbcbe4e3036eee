#pragma once

#include "records/LearningManager.h"

/// What the tutor learns about the listening quiz or the grammar quiz of a homework.
class QuizReport
{
public:
    /// As the quiz's history tells it, also when the page that asked it is long gone. Empty without such a quiz.
    static QuizReportEntity ofHistory(LearningManager &study);
    /// Gives the questions of the listening quiz the marks that they got in an earlier run.
    static void restoreMarks(LearningManager &study);
};
