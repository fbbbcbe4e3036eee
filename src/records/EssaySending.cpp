#include "records/EssaySending.h"

#include "link/SQLExecutor.h"

namespace
{

/// As long after the typing as answers are saved.
constexpr int QuietMs = 15'000;

} // namespace

EssaySending &EssaySending::getInstance()
{
    static EssaySending instance;
    return instance;
}

void EssaySending::begin(std::shared_ptr<EssayEntity> essay)
{
    if (essay == m_essay) {
        if (!m_isUnderWay)
            takeBack();
        return;
    }
    m_essay = std::move(essay);
    m_kept = m_essay->writing();
    m_writingYn = {m_essay->writingYn == u"Y" ? "Y" : "N"};
}

void EssaySending::save()
{
    m_isAwaited = true;
    send();
}

void EssaySending::submit(std::shared_ptr<LearningStepHistory> history)
{
    m_history = std::move(history);
    save();
}

void EssaySending::saveSoon()
{
    if (m_timer || !isUnsaved())
        return;
    m_timer = Clock::instance().later(QuietMs, this, [this] {
        m_timer = 0;
        saveRest();
    });
}

void EssaySending::saveRest()
{
    if (m_isUnderWay || isUnsaved())
        send();
}

void EssaySending::send()
{
    m_isNextWanted = m_isUnderWay;
    if (m_isUnderWay || m_isOvertaken)
        return;
    m_isUnderWay = true;
    const Request request{m_essay->writing(), m_history, m_isAwaited};
    LinkedHashMap<> columns;
    columns.put("writing", request.writing);
    const QStringList replaced = m_writingYn;
    if (request.history) {
        const QDateTime now = Clock::instance().now();
        columns.put("writing_yn", "Y");
        columns.put("writing_dt", now);
        columns.put("writing_first_dt", now);
        m_writingYn.append("Y");
    }
    SQLExecutor::getInstance().update(
        {this, [this, request](const QueryResultEntity &result) { takeResult(request, result); }},
        "update_writing_user_trx", "writing_user_trx", columns, "where rawid = ? and nvl(writing_yn, 'N') in (?, ?)",
        {m_essay->rawid, replaced.first(), replaced.last()});
}

void EssaySending::takeResult(const Request &request, const QueryResultEntity &result)
{
    if (result.count != 0) {
        end(request, !result.hasFailed());
        return;
    }
    const auto takeRow = [this, request](const QueryResultEntity &row) {
        if (row.hasFailed())
            return end(request, false);
        m_isOvertaken = true;
        m_isUnderWay = false;
        Q_EMIT overtaken();
    };
    SQLExecutor::getInstance().select(
        {this, takeRow}, "getWritingUserTrx", "select rawid from writing_user_trx where rawid = ?", {m_essay->rawid});
}

void EssaySending::end(const Request &request, bool isSuccess)
{
    m_isUnderWay = false;
    if (request.isAwaited)
        m_isAwaited = false;
    if (isSuccess)
        m_kept = request.writing;
    if (isSuccess && request.history) {
        m_history.reset();
        m_writingYn = {"Y"};
        const QString blank = " ";
        request.history->addUserAnswer("0",
            request.history->createUserAnswer(
                {.userId = blank, .correct = blank, .answer = blank, .recordURL = blank, .detailSave = false}));
        if (m_essay->status == u"WRITE")
            m_essay->status = "WAIT"; // as the academy says from now on
    }
    if (m_isAwaited)
        send();
    else if (std::exchange(m_isNextWanted, false))
        saveRest();
    else
        saveSoon();
    if (request.isAwaited || request.history)
        Q_EMIT ended(request.history != nullptr, isSuccess);
}
