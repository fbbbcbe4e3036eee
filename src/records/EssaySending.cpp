#include "records/EssaySending.h"

#include "foundation/Clock.h"

EssaySending &EssaySending::getInstance()
{
    static EssaySending instance;
    return instance;
}

void EssaySending::begin(std::shared_ptr<EssayEntity> essay)
{
    if (essay == m_essay)
        return;
    m_essay = std::move(essay);
    m_kept = m_essay->writing();
}

void EssaySending::submit(std::shared_ptr<LearningStepHistory> history)
{
    m_history = std::move(history);
    m_essay->writingYn = "Y";
    m_essay->writingDate = Clock::instance().now();
    m_essay->writingFirstDate = m_essay->writingDate;
    send(true);
}

void EssaySending::saveRest()
{
    m_isRestWanted = isUnderWay();
    if (!isUnderWay() && isUnsaved())
        save();
}

void EssaySending::send(bool isSubmit)
{
    m_request = std::make_unique<DMLExecutor>(
        [this, sent = m_essay->writing()](int, bool isSuccess) { takeResult(sent, isSuccess); });
    m_request->addDmlEntity(DMLTypeEnums::Update, *m_essay,
        isSubmit ? QStringList{"writing", "writing_yn", "writing_dt", "writing_first_dt"} : QStringList{"writing"},
        {"rawid"});
    m_request->execute();
}

void EssaySending::takeResult(const QString &sent, bool isSuccess)
{
    m_request.release()->deleteLater(); // it is calling
    const auto history = std::exchange(m_history, nullptr);
    if (isSuccess)
        m_kept = sent;
    if (isSuccess && history) {
        const QString blank = " ";
        history->addUserAnswer("0", history->createUserAnswer(false, 0, 0, blank, blank, blank, blank));
        if (m_essay->status == u"WRITE")
            m_essay->status = "WAIT"; // as the academy says from now on
    }
    if (m_isRestWanted)
        saveRest();
    Q_EMIT ended(history != nullptr, isSuccess);
}
