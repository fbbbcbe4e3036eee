#pragma once

#include "pages/quiz/QuizStep.h"

#include <array>

namespace quiz
{

/// What the report of a quiz tells.
struct reportDataEntity {
    /// The step in which a question was asked.
    QString stepName(int number) const
    {
        static const std::array<QString, 4> names{"단어학습", "객관식 한영 학습", "객관식 영한 학습", "문장배열 학습"};
        size_t step = 0;
        for (int last = itemCounts.front(); number > last && step + 1 < names.size(); last += itemCounts.at(step))
            ++step;
        return names.at(step);
    }

    QString className = "-"; ///< of a homework
    QString userName;
    int score = 0;
    QString bookName;
    QString unitName;
    std::array<int, 4> itemCounts{}; ///< of each step
    QList<QuizAnswer> answers; ///< in their order
};

} // namespace quiz
