#pragma once

#include "foundation/Event.h"

class LearningManager;

/// Saves what a LearningManager has gathered. Each save ends with one SaveComplete.
class IStoreHistory
{
public:
    virtual ~IStoreHistory() = default;

    /// `complete`: the study is over, and its report goes to the academy.
    virtual void saveLearningHistory(bool complete) = 0;

    /// False until the last save that was asked for has ended.
    bool isComplete() const { return m_isComplete; }
    /// Whether the last save succeeded.
    bool isSuccess() const { return m_isSuccess; }
    /// Whether another device has gone on with the study, so that nothing of this run can be saved any more.
    bool isOvertaken() const { return m_isOvertaken; }
    /// Whether it was to end the study, with the report.
    bool isOfWholeStudy() const { return m_isOfWholeStudy; }

    LearningManager *learningManager = nullptr;
    EventDispatcher eventDispatcher;

    /// What the report holds.
    bool isSaveStatisticInfo = false;
    bool isSaveRankingInfo = false;
    bool isSaveQuizResultInfo = false; ///< of a homework

protected:
    bool m_isComplete = true;
    bool m_isSuccess = false;
    bool m_isOvertaken = false;
    bool m_isOfWholeStudy = false; ///< also of the save that runs
};
