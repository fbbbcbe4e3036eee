/*
 * Writes an essay into its row by conditional updates and, where the reply leaves doubt, reads the
 * row to see what arrived. `send` starts a request, `write` and `look` carry it out, and `end`
 * closes it and chooses what follows. `m_isUnderWay` keeps a second request from starting
 * meanwhile. `begin` has to come before `save` and `submit`, because `send` uses the essay
 * unchecked.
 */
#include "records/EssaySending.h"

#include "foundation/DateTimeApi.h"
#include "link/SQLExecutor.h"

namespace
{

/// As long after the typing as answers are saved.
constexpr int QuietMs = 15'000;

// Compared with the keys of `m_handedIn`, so both need the same layout.
const QString HandedInAt = QStringLiteral("to_char(writing_dt, 'yyyy-mm-dd hh24:mi:ss')");

/// Servers may store line ends of their own, and no blanks at the end.
QString withoutEnds(QString text)
{
    return text.remove('\r').trimmed();
}

} // namespace

EssaySending &EssaySending::getInstance()
{
    static EssaySending instance;
    return instance;
}

void EssaySending::begin(std::shared_ptr<EssayEntity> essay)
{
    // The same object keeps its state, since earlier requests may still be answered or found to
    // have arrived.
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
    // A running timer isn't moved, so steady typing can't put the save off beyond 15 seconds.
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
    // During a request only the wish is noted; `end` takes it up.
    m_isNextWanted = m_isUnderWay;
    if (m_isUnderWay || m_isOvertaken)
        return;
    m_isUnderWay = true;
    const Request request{m_essay->writing(), m_history, m_isAwaited};
    // A draft looks first if something handed in had no reply, as that may have arrived.
    if (request.history || m_handedIn.isEmpty())
        write(request);
    else
        look(request, [this, request] { write(request); });
}

void EssaySending::write(const Request &request)
{
    LinkedHashMap<> columns;
    columns.put("writing", request.writing);
    // The row changes only if its state is still the one known here. The second value differs just
    // when handing in again: N and Y then both fit, because the first attempt may have set Y.
    QString where = "where rawid = ? and nvl(writing_yn, 'N') in (?, ?)";
    QVariantList values{m_essay->rawid, m_writingYn, m_writingYn};
    if (request.history) {
        const QDateTime now = Clock::instance().now();
        columns.put("writing_yn", "Y");
        columns.put("writing_dt", now);
        columns.put("writing_first_dt", now);
        if (!m_handedIn.isEmpty())
            values.last() = "Y";
        // Noted before the request goes out, so that a lost reply leaves its time to look for.
        m_handedIn.insert(DateTimeApi::toString(now), request);
    } else {
        // A draft must not replace an essay that arrived unnoticed. Without `nvl` a row with no
        // time would never match, since null differs from nothing in SQL.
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
    // An essay handed in may have arrived in spite of the error. If the update was refused and the
    // row holds none of this run's, another device was first.
    look(request, [this, request, isRefused] {
        if (!isRefused)
            return end(request, false);
        m_isOvertaken = true;
        m_isUnderWay = false;
        Q_EMIT overtaken();
    });
}

void EssaySending::look(const Request &request, std::function<void()> otherwise)
{
    const auto takeRow = [this, request, otherwise = std::move(otherwise)](const QueryResultEntity &row) {
        const Request former = arrived(row);
        const bool isSame = m_essay->writing() == former.writing;
        // It arrived, and either the text is unchanged or the learner no longer wants to hand in
        // another.
        if (former.history && (isSame || !m_history)) {
            if (!isSame)
                m_essay->setWriting(former.writing); // what was written since then is too late
            m_isAwaited = false;
            end(former, true);
        } else if (row.hasFailed() || former.history) { // another text may still be handed in in its place
            end(request, false);
        } else {
            otherwise();
        }
    };
    SQLExecutor::getInstance().select({this, takeRow}, "getWritingUserTrx",
        "select " + HandedInAt + " handed_in_at, writing, writing_yn from writing_user_trx where rawid = ?",
        {m_essay->rawid});
}

/// By its time, or where the server keeps only the day, by its text, which a draft may have, too.
EssaySending::Request EssaySending::arrived(const QueryResultEntity &row) const
{
    const QString time = row.text("handed_in_at");
    const QString text = withoutEnds(row.text("writing"));
    const bool isDraft = row.text("writing_yn") != "Y";
    Request found = m_handedIn.value(time);
    // With only the day kept, the time reads 00:00:00 and the text has to decide. Of several that
    // fit, the last in key order stays.
    for (const auto &[sentAt, request] : m_handedIn.asKeyValueRange()) {
        if (!isDraft && time == sentAt.left(10) + " 00:00:00" && text == withoutEnds(request.writing))
            found = request;
    }
    return found;
}

void EssaySending::end(const Request &request, bool isSuccess)
{
    m_isUnderWay = false;
    if (request.isAwaited)
        m_isAwaited = false;
    // The text that was sent, not the present one, so what was typed meanwhile still counts as
    // unsaved.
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
    // Still set if the learner asked while a quiet request ran; that goes out at once. After a
    // failure `saveSoon` tries again later.
    if (m_isAwaited)
        send();
    else if (std::exchange(m_isNextWanted, false))
        saveRest();
    else
        saveSoon();
    // Comes last, so a listener may find the next request already under way.
    if (request.isAwaited || request.history)
        Q_EMIT ended(request.history != nullptr, isSuccess);
}
