#pragma once

#include "foundation/LinkedHashMap.h"

/// How the learner used the application in this run. Only the contents' path number is kept, in the learning history.
class RecogUse
{
public:
    qint32 typingWrongCount() const { return m_typingWrongCount; }
    void incrtypeingWorngCount() { ++m_typingWrongCount; }

    double idleTime() const { return m_idleTime; }
    /// The longest time holds.
    void setIdleTime(double time) { m_idleTime = std::max(m_idleTime, time); }
    void initIdleTime(double time) { m_idleTime = time; }

    qint32 contentsPathNum = 0;
    bool idleTimeCheck = false;
    QString actionData;
    QString currentUseActionCd;
    LinkedHashMap<> insertDataStatus;

private:
    qint32 m_typingWrongCount = 0;
    double m_idleTime = 0;
};
