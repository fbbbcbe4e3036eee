#pragma once

#include "records/LearningManager.h"

#include <array>

/// One of the four rounds of the quiz step: words, a missing word, whole sentences, and the order of words.
struct QuizRound {
    int items = 0;
    int right = 0;
    double seconds = 0;
};
using QuizRounds = std::array<QuizRound, 4>;

/// What an answer earns in each round of a homework's quiz. It also tells which round an answer on record was given in.
struct QuizPoints {
    int right, wrong;
};
constexpr std::array<QuizPoints, 4> HomeworkQuizPoints{{{5, -3}, {10, -5}, {15, -7}, {20, -10}}};

/// What the tutor learns about the quiz of a homework.
class QuizReport
{
public:
    /// Of the quiz step, whose history has the questions with their answers.
    static QuizReportEntity ofRounds(const QuizRounds &rounds, const LearningStepHistory &history);
    /// As the quiz's history tells it, also when the page that asked it is long gone. Empty without such a quiz.
    static QuizReportEntity ofHistory(LearningManager &study);
    /// Gives the questions of the listening quiz the marks that they got in an earlier run.
    static void restoreMarks(LearningManager &study);
};
