/*
 * Draws a ladder by chance and finds the way down from a line. Each rung is kept as two ends, one
 * on either line, which share a number and are sorted by height. The constructor places level
 * rungs first and slanted ones after them; wayFrom() then jumps from one end to the other and goes
 * on below it.
 */
#include "pages/dictation/Ladder.h"

#include "foundation/UtilApi.h"

#include <algorithm>

namespace dictation
{

namespace
{

/// Where rungs may lie.
constexpr int Highest = 137;
// Heights grow downwards, so the lowest place has the greater number.
constexpr int Lowest = 407;
constexpr int Distance = 10;

int draw(double from, double to)
{
    return int(UtilApi::getRandomNum(from, to));
}

} // namespace

// A rung at 200 keeps others away from 190 to 210; 189 and 211 are free.
bool LadderLine::validateYIndex(int y) const
{
    return std::ranges::none_of(m_ends, [y](const HorizontalInfo &end) { return std::abs(end.fromY - y) <= Distance; });
}

void LadderLine::add(const HorizontalInfo &end)
{
    // Keeps the ends sorted from the top, which below() and the search in rightEndOf() rely on.
    m_ends.insert(std::ranges::upper_bound(m_ends, end.fromY, {}, &HorizontalInfo::fromY), end);
}

qsizetype LadderLine::below(int rung) const
{
    return std::ranges::find(m_ends, rung, &HorizontalInfo::rung) - m_ends.begin() + 1;
}

Ladder::Ladder()
{
    // level ones first, between all neighbours
    for (int line = 0; line + 1 < LineCount; ++line) {
        // These are attempts, not rungs: a place too close to another rung is given up, not drawn
        // again.
        for (int attempts = draw(LineCount / 2, LineCount * 1.3); attempts > 0; --attempts) {
            const int y = draw(Highest, Lowest);
            if (m_lines[line].validateYIndex(y) && m_lines[line + 1].validateYIndex(y))
                addRung(line, y, y);
        }
    }
    for (int attempts = draw(LineCount / 2, LineCount * 1.5); attempts > 0; --attempts) {
        const int line = draw(0, LineCount - 2);
        const int y = draw(Highest, Lowest);
        if (m_lines[line].validateYIndex(y))
            addRung(line, y, rightEndOf(line, y));
    }
}

void Ladder::addRung(int line, int leftY, int rightY)
{
    // Each end mirrors the other, and both get the same number, by which below() finds the place
    // on the other line.
    m_lines[line].add({leftY, rightY, true, m_rungCount});
    m_lines[line + 1].add({rightY, leftY, false, m_rungCount});
    ++m_rungCount;
}

/// Of a slanted rung: between the other ends of those above and below it.
int Ladder::rightEndOf(int line, int leftY) const
{
    const QList<HorizontalInfo> &ends = m_lines[line].acYList();
    const auto below = std::ranges::upper_bound(ends, leftY, {}, &HorizontalInfo::fromY);
    if (below == ends.end())
        return draw((ends.isEmpty() ? Highest : ends.last().fromY) + 1, Lowest - 1);
    return draw((below == ends.begin() ? Highest : std::prev(below)->toY) + 1, below->toY - 1);
}

QList<QPointF> Ladder::rungs() const
{
    QList<QPointF> points;
    for (int line = 0; line < LineCount; ++line) {
        for (const HorizontalInfo &end : m_lines[line].acYList()) {
            // Only the left end is taken, so that each rung comes once.
            if (end.isSelf)
                points << QPointF(xOf(line), end.fromY) << QPointF(xOf(line + 1), end.toY);
        }
    }
    return points;
}

Ladder::Way Ladder::wayFrom(int line) const
{
    Way way{{QPointF(xOf(line), Top)}, line};
    for (qsizetype next = 0; next < m_lines[way.box].acYList().size();) {
        const HorizontalInfo &end = m_lines[way.box].acYList().at(next);
        way.corners << QPointF(xOf(way.box), end.fromY);
        way.box += end.isSelf ? 1 : -1;
        way.corners << QPointF(xOf(way.box), end.toY);
        next = m_lines[way.box].below(end.rung);
    }
    way.corners << QPointF(xOf(way.box), Bottom);
    return way;
}

} // namespace dictation
