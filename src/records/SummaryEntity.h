#pragma once

#include "foundation/UtilApi.h"

/// The totals of a menu group, a contents or the run.
class SummaryEntity
{
public:
    void addProgress(double progress)
    {
        m_progressSum += progress;
        ++m_progressCount;
    }
    bool hasProgress() const { return m_progressCount > 0; }
    /// The mean to the nearest hundredth; 0 without any progress.
    double progressAvg() const
    {
        return m_progressCount == 0 ? 0 : UtilApi::roundSecond(m_progressSum / m_progressCount);
    }

    /// Its progress counts as one, whatever it is the mean of, if it has any.
    void addSubSum(const SummaryEntity &part)
    {
        pointSum += part.pointSum;
        learningPointSum += part.learningPointSum;
        learningTimeSum += part.learningTimeSum;
        if (part.hasProgress())
            addProgress(part.progressAvg());
    }

    double pointSum = 0;
    double learningPointSum = 0;
    double learningTimeSum = 0; ///< in seconds

private:
    double m_progressSum = 0;
    int m_progressCount = 0;
};
