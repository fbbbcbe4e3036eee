#pragma once

#include "content/EssayEntity.h"
#include "link/DMLExecutor.h"
#include "records/LearningStepHistory.h"

/// Brings the run's essay to the academy, one request at a time, so that none overtakes a newer one. It outlives the
/// page on which the essay is written: the way out waits for it.
class EssaySending : public QObject
{
    Q_OBJECT

public:
    static EssaySending &getInstance();

    /// As the academy has it now, if it is another one.
    void begin(std::shared_ptr<EssayEntity> essay);
    void save() { send(false); }
    /// Counts as the step's answer once the academy has it.
    void submit(std::shared_ptr<LearningStepHistory> history);
    /// Saves what the academy lacks, as soon as nothing else is under way.
    void saveRest();

    bool isUnderWay() const { return m_request != nullptr; }
    bool isSubmitting() const { return isUnderWay() && m_history; }
    bool isUnsaved() const { return m_essay && m_essay->writing() != m_kept; }

Q_SIGNALS:
    void ended(bool isSubmit, bool isSuccess);

private:
    void send(bool isSubmit);
    void takeResult(const QString &sent, bool isSuccess);

    std::shared_ptr<EssayEntity> m_essay;
    QString m_kept; ///< the text that the academy has
    std::unique_ptr<DMLExecutor> m_request;
    std::shared_ptr<LearningStepHistory> m_history; ///< of the essay that is being submitted
    bool m_isRestWanted = false;
};
