#pragma once

#include "content/EssayEntity.h"
#include "foundation/Clock.h"
#include "link/QueryResultEntity.h"
#include "records/LearningStepHistory.h"

/// Brings the run's essay to the academy, one request at a time, so that none overtakes a newer one. It outlives the
/// page on which the essay is written: the way out waits for it. What has been handed in
/// stays as it is, whether by another device or by this one, which may not have heard that it arrived.
class EssaySending : public QObject
{
    Q_OBJECT

public:
    static EssaySending &getInstance();

    /// As the academy has it now, if it is another one. Whoever sees it again sees that it is not handed in.
    void begin(std::shared_ptr<EssayEntity> essay);
    /// For the learner, who waits for the end.
    void save();
    /// Counts as the step's answer once the academy has it.
    void submit(std::shared_ptr<LearningStepHistory> history);
    /// The learner knows that it could not be handed in. From now on it is a draft again.
    void takeBack() { m_history.reset(); }
    /// What the academy lacks, quietly: some seconds from now, or as soon as nothing else is under way.
    void saveSoon();
    void saveRest();

    bool isUnderWay() const { return m_isUnderWay; }
    /// Whether the learner has asked for it and not heard of its end.
    bool isAwaited() const { return m_isAwaited; }
    bool isSubmitting() const { return m_isUnderWay && m_history; }
    bool isUnsaved() const { return m_essay && !m_isOvertaken && (m_history || m_essay->writing() != m_kept); }

Q_SIGNALS:
    /// Of what the learner has asked for.
    void ended(bool isSubmit, bool isSuccess);
    /// Another device has handed it in. Nothing is saved any more.
    void overtaken();

private:
    struct Request {
        QString writing;
        std::shared_ptr<LearningStepHistory> history; ///< of an essay that is handed in
        bool isAwaited = false;
    };
    void send();
    void write(const Request &request);
    void takeResult(const Request &request, const QueryResultEntity &result);
    /// Ends here if what was handed in before has arrived after all.
    void look(const Request &request, std::function<void()> otherwise);
    Request arrived(const QueryResultEntity &row) const;
    void end(const Request &request, bool isSuccess);

    std::shared_ptr<EssayEntity> m_essay;
    QString m_kept; ///< the text that the academy has
    QString m_writingYn; ///< as this run has read it
    QMap<QString, Request> m_handedIn; ///< by their times, with no reply: they may have arrived, or still arrive
    std::shared_ptr<LearningStepHistory> m_history; ///< of the essay that is to be handed in
    Clock::Timer m_timer = 0;
    bool m_isUnderWay = false;
    bool m_isAwaited = false;
    bool m_isNextWanted = false;
    bool m_isOvertaken = false;
};
