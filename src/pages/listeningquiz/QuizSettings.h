#pragma once

#include "records/LearningOptions.h"

namespace listeningquiz
{

/// Self-study has these values.
struct QuizSettings {
    bool isQuestionSolve = false; ///< the step for wrong answers: they are solved again
    bool isHomework = false; ///< the learner can't leap to other questions
    bool replay = true; ///< he may hear passage and questions again
    int correctKXPoint = 5; ///< for a right answer
    int perfectBonusKXPoint = 50; ///< when all first answers are right

    /// Both steps go by the options of the quiz.
    static QuizSettings of(const LearningOptions &options, bool isQuestionSolve)
    {
        QuizSettings settings{.isQuestionSolve = isQuestionSolve};
        if (options.isHomework()) {
            settings.isHomework = true;
            settings.replay = options.getStepOptions(StudyStepCodeEnum::ListeningQuiz).get("replay") == "T";
            settings.correctKXPoint = 10;
            settings.perfectBonusKXPoint = 100;
        }
        return settings;
    }
};

} // namespace listeningquiz
