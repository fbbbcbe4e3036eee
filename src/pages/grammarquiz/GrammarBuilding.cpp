/*
 * Keeps the state of a building as a list of film names, one for each floor and a last one for the
 * roof, where an empty name means that nothing stands there. A new question begins the lowest
 * empty floor, and its answer replaces that film with a finished one. Marks from earlier are
 * replayed by a timer, one floor a tick, through the same finish(). An answer or a move of the
 * crane first completes a running replay, so the two do not mix.
 */
#include "pages/grammarquiz/GrammarBuilding.h"

#include "foundation/Chance.h"

#include <algorithm>

namespace grammarquiz
{

namespace
{

constexpr int ReplayMs = 160;
constexpr int GroundFloorY = 527;
constexpr int FloorHeight = 23;
constexpr int RoofHeight = 36;
// climbed() and sunk() share the height of the current floor: at floor 17 the crane is 15 * 23 =
// 345 up and the site 2 * 23 = 46 down.
constexpr int HighestClimb = 15; ///< in floors

QString begunFloor(int floor)
{
    return floor == 0 ? "bottom_prepare" : floor % 2 ? "middle_prepare_v2" : "middle_prepare2_v2";
}

QString rightFloor(int floor)
{
    return floor == 0 ? "bottom_correct" : "middle_correct";
}

QString wrongFloor(int floor, bool isOther)
{
    return floor == 0 ? "bottom_wrong" : isOther ? "middle_wrong2_v2" : "middle_wrong_v2";
}

} // namespace

void GrammarBuilding::initAnimation(int floors)
{
    // Until stop() clears the flag, further calls leave the building as it stands.
    if (m_isStarted)
        return;
    m_isStarted = true;
    m_wrongCount = 0;
    m_blocks = QStringList(floors + 1);
    Q_EMIT blocksChanged();
    setFloor(0);
}

void GrammarBuilding::animationNext()
{
    const int floor = nextFloor();
    // Also true when the roof's entry is the only empty one, so a roof is never begun like a
    // floor.
    if (floor == floorCount())
        return;
    lay(floor, begunFloor(floor));
    setFloor(floor);
}

void GrammarBuilding::continueAnimation(const QStringList &marks)
{
    replay(marks);
}

void GrammarBuilding::rebuild(const QStringList &marks, int firstFloor)
{
    m_firstFloor = firstFloor;
    // Must precede replay(), since replayFloor() takes from this flag how far to build and how to
    // end.
    setRebuilding(true);
    replay(marks);
}

void GrammarBuilding::moveWorker(int floor)
{
    standAtOnce();
    setFloor(floor);
}

void GrammarBuilding::answer(int floor, bool isRight)
{
    moveWorker(floor);
    // The count rises only for wrong floors above the ground, so their two films take turns: the
    // first gets middle_wrong_v2, the second middle_wrong2_v2.
    finish(floor, isRight ? rightFloor(floor) : wrongFloor(floor, floor > 0 && m_wrongCount++ % 2));
    Q_EMIT marked(isRight, 20 + Chance::below(30));
}

void GrammarBuilding::stop()
{
    StudyClock::instance().cancel(m_replay);
    setRebuilding(false);
    m_isStarted = false;
}

int GrammarBuilding::climbed() const
{
    return FloorHeight * std::min(m_floor, HighestClimb);
}

int GrammarBuilding::sunk() const
{
    return FloorHeight * std::max(m_floor - HighestClimb, 0);
}

int GrammarBuilding::blockY(int block) const
{
    // The roof rests on the last floor. With 3 floors, floor 2 lies at 527 - 46 = 481 and the
    // roof, block 3, at 481 - 36 = 445.
    const bool isRoof = block == floorCount();
    return GroundFloorY - FloorHeight * (isRoof ? block - 1 : block) - (isRoof ? RoofHeight : 0);
}

/// The lowest of which nothing stands; with none left, their number.
int GrammarBuilding::nextFloor() const
{
    const auto next = m_blocks.indexOf(QString());
    return next < 0 ? floorCount() : int(next);
}

void GrammarBuilding::lay(int floor, const QString &film)
{
    m_blocks[floor] = film;
    Q_EMIT blocksChanged();
}

void GrammarBuilding::finish(int floor, const QString &film)
{
    // The roof is set before lay(), whose one signal then announces both blocks.
    if (floor == floorCount() - 1)
        m_blocks.last() = "top";
    lay(floor, film);
}

void GrammarBuilding::replay(const QStringList &marks)
{
    m_marks = marks;
    StudyClock::instance().cancel(m_replay);
    m_replay = StudyClock::instance().every(ReplayMs, this, [this] { replayFloor(); });
}

void GrammarBuilding::replayFloor()
{
    const int floor = nextFloor();
    // A rebuild raises every floor, a continued quiz only those that have marks.
    if (floor < floorCount() && (m_isRebuilding || floor < m_marks.size())) {
        finish(floor, m_marks.value(floor) == "O" ? rightFloor(floor) : wrongFloor(floor, floor % 2 == 0));
        setFloor(floor);
        return;
    }
    StudyClock::instance().cancel(m_replay);
    // A continued quiz still lacks the floor of the question on show, so that is begun now.
    if (!m_isRebuilding) {
        animationNext();
        return;
    }
    // The crane is moved before the flag falls, so it is in place when the cover goes.
    setFloor(m_firstFloor);
    setRebuilding(false);
    Q_EMIT rebuilt();
}

void GrammarBuilding::standAtOnce()
{
    // Relies on cancel() setting m_replay to 0 in the last replayFloor(); otherwise the loop would
    // not end.
    while (m_replay)
        replayFloor();
}

void GrammarBuilding::setFloor(int floor)
{
    m_floor = floor;
    Q_EMIT floorChanged();
}

void GrammarBuilding::setRebuilding(bool isRebuilding)
{
    m_isRebuilding = isRebuilding;
    Q_EMIT rebuildingChanged();
}

} // namespace grammarquiz
