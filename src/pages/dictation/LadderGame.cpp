/*
 * Runs one round of the ladder game: reset() draws a ladder, start() looks up the whole way at
 * once, and move() lets the trace grow along it frame by frame. When the last corner is reached,
 * the box is announced; its number is also the index of the ratio. Another round needs reset()
 * first.
 */
#include "pages/dictation/LadderGame.h"

#include "pages/dictation/RatioTable.h"

#include <QLineF>

namespace dictation
{

namespace
{

/// Slow enough for the eye to follow.
constexpr double StepLength = 20;

QString sentences(int count)
{
    return QString::number(count) + " 문장";
}

} // namespace

void LadderGame::reset(int totalSentenceCount)
{
    // A letter still on its way must not go on along the old ladder.
    StudyClock::instance().cancel(m_frames);
    m_totalSentenceCount = totalSentenceCount;
    m_ladder = Ladder();
    m_trace.clear();
    m_startedLine = -1;
    m_reachedBox = -1;
    Q_EMIT built();
    Q_EMIT moved();
    Q_EMIT stageChanged();
}

QVariantList LadderGame::endPoints() const
{
    QVariantList points;
    for (int ratio = 0; ratio < RatioTable::Count; ++ratio) {
        const int dictation = RatioTable::dictationCount(ratio, m_totalSentenceCount);
        points.append(QVariant::fromValue(ratio == RatioTable::OneKind
                ? LadderEndPoint{"전체문장", "받아쓰기", "또는", "작문 랜덤"}
                : LadderEndPoint{
                    "받아쓰기", sentences(dictation), "작문", sentences(m_totalSentenceCount - dictation)}));
    }
    return points;
}

void LadderGame::start(int line)
{
    if (m_startedLine != -1)
        return;
    m_startedLine = line;
    m_way = m_ladder.wayFrom(line);
    // The first point stays, and the second one, on the same spot, is what moves.
    m_trace = {m_way.corners.first(), m_way.corners.first()};
    Q_EMIT moved();
    Q_EMIT stageChanged();
    m_frames = StudyClock::instance().everyFrame(this, [this] { move(); });
}

void LadderGame::move()
{
    // The last point of the trace heads for the corner with the same index. A leg of 50 takes
    // three frames: two steps of 20, then the rest of 10 ends exactly on the corner.
    const QPointF corner = m_way.corners.at(m_trace.size() - 1);
    QLineF leg(m_trace.last(), corner);
    if (leg.length() > StepLength) {
        leg.setLength(StepLength);
        m_trace.last() = leg.p2();
        Q_EMIT moved();
        return;
    }
    m_trace.last() = corner;
    if (m_trace.size() < m_way.corners.size()) {
        // The corner is doubled: one copy stays, the other sets out on the next leg.
        m_trace.append(corner);
        Q_EMIT moved();
        return;
    }
    StudyClock::instance().cancel(m_frames);
    m_reachedBox = m_way.box;
    Q_EMIT moved();
    Q_EMIT stageChanged();
    Q_EMIT ladderSelected(m_reachedBox);
}

} // namespace dictation
