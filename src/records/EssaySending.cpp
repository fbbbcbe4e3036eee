#include "records/EssaySending.h"

#include "foundation/DateTimeApi.h"
#include "link/SQLExecutor.h"

namespace
{

/// As long after the typing as answers are saved.
constexpr int QuietMs = 15'000;

const QString HandedInAt = QStringLiteral("to_char(writing_dt, 'yyyy-mm-dd hh24:mi:ss')");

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
    m_writingYn = m_essay->writingYn == u"Y" ? "Y" : "N";
    m_handedIn.clear();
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
    QString where = "where rawid = ? and nvl(writing_yn, 'N') in (?, ?)";
    QVariantList values{m_essay->rawid, m_writingYn, m_writingYn};
    if (request.history) {
        const QDateTime now = Clock::instance().now();
        columns.put("writing_yn", "Y");
        columns.put("writing_dt", now);
        columns.put("writing_first_dt", now);
        if (!m_handedIn.isEmpty())
            values.last() = "Y";
        m_handedIn.insert(DateTimeApi::toString(now), request);
    } else {
        for (const QString &time : m_handedIn.keys()) {
            where += " and nvl(" + HandedInAt + ", ' ') <> ?";
            values.append(time);
        }
    }
    SQLExecutor::getInstance().update(
        {this, [this, request](const QueryResultEntity &result) { takeResult(request, result); }},
        "update_writing_user_trx", "writing_user_trx", columns, where, values);
}

void EssaySending::takeResult(const Request &request, const QueryResultEntity &result)
{
    const bool isRefused = result.count == 0;
    if (!result.hasFailed() || (!isRefused && !request.history)) {
        end(request, !result.hasFailed());
        return;
    }
    SQLExecutor::getInstance().select(
        {this, [this, request, isRefused](const QueryResultEntity &row) { takeRow(request, isRefused, row); }},
        "getWritingUserTrx", "select " + HandedInAt + " handed_in_at from writing_user_trx where rawid = ?",
        {m_essay->rawid});
}

void EssaySending::takeRow(const Request &request, bool isRefused, const QueryResultEntity &row)
{
    const Request arrived = m_handedIn.value(row.text("handed_in_at"));
    const bool isSame = m_essay->writing() == arrived.writing;
    if (arrived.history && (isSame || !m_history)) {
        if (!isSame)
            m_essay->setWriting(arrived.writing); // what was written since then is too late
        m_isAwaited = false;
        end(arrived, true);
    } else if (row.hasFailed() || !isRefused || arrived.history) { // another text may still be handed in in its place
        end(request, false);
    } else {
        m_isOvertaken = true;
        m_isUnderWay = false;
        Q_EMIT overtaken();
    }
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
        m_writingYn = "Y";
        m_handedIn.clear();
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
