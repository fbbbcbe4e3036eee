#pragma once

#include "popups/LoadingPopup.h"

#include <functional>
#include <optional>

/// The quiz keeps its answers under the row of the study, which the first save makes. Until then it waits here.
class QuizGate : public QObject
{
    Q_OBJECT

public:
    QuizGate();

    /// Goes through as soon as there is a row. What waited before is forgotten.
    void checkForloadQuiz(std::function<void()> load);
    void saveCompleted(bool isSuccess);
    /// The learner leaves.
    void stop();

Q_SIGNALS:
    void saveWanted();

private:
    void look();
    void giveUp();

    LoadingPopup m_popup;
    std::function<void()> m_load;
    std::optional<qint64> m_waitsSince;
    Clock::Timer m_timer = 0;
};
