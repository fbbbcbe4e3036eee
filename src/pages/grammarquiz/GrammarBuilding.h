#pragma once

#include "foundation/StudyClock.h"

#include <QStringList>
#include <QtQml/qqmlregistration.h>

namespace grammarquiz
{

/// The building site beside the questions. Each question has a floor, by its index: it is begun when the question comes
/// and finished by the answer, with other windows when that was wrong, and the last answer brings the roof. A crane
/// climbs with it; from the sixteenth floor on, the site sinks instead.
///
/// Nothing here waits for a film: `GrammarBuildingView` shows those that it has.
class GrammarBuilding : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("belongs to its page")
    /// The films of the floors from the ground up and of the roof, empty for what doesn't stand yet.
    Q_PROPERTY(QStringList blocks READ blocks NOTIFY blocksChanged FINAL)
    Q_PROPERTY(int floorCount READ floorCount NOTIFY blocksChanged FINAL)
    /// The one at which the crane stands, counted from 0.
    Q_PROPERTY(int floor READ floor NOTIFY floorChanged FINAL)
    Q_PROPERTY(int climbed READ climbed NOTIFY floorChanged FINAL)
    Q_PROPERTY(int sunk READ sunk NOTIFY floorChanged FINAL)
    Q_PROPERTY(bool isRebuilding READ isRebuilding NOTIFY rebuildingChanged FINAL)

public:
    using QObject::QObject;

    /// Clears the site for so many questions. At the result, when the study has not been stopped, what stands stays.
    void initAnimation(int floors);
    /// A question is shown for the first time: its floor is begun.
    void animationNext();
    /// In place of that, when a first pass is taken up again: the floors of the questions answered so far rise one by
    /// one from their marks ("O" or "X"), and then that of the question shown is begun.
    void continueAnimation(const QStringList &marks);
    /// Solving again: the whole building rises from its marks, and the crane goes to the first question's floor.
    void rebuild(const QStringList &marks, int firstFloor);
    /// The next question of solving again is shown.
    void moveWorker(int floor);
    /// The question of this floor has been answered. What still rises stands at once.
    void correctAnimation(int floor) { answer(floor, true); }
    void wrongAnimation(int floor) { answer(floor, false); }
    void stop();

    /// The page shows its cover until then.
    bool isRebuilding() const { return m_isRebuilding; }
    const QStringList &blocks() const { return m_blocks; }
    int floorCount() const { return int(m_blocks.size()) - 1; }
    int floor() const { return m_floor; }
    /// How far the crane is above its place at the ground floor, and the site below its first one.
    int climbed() const;
    int sunk() const;
    /// The upper edge of a block, from that of the site.
    Q_INVOKABLE int blockY(int block) const;

Q_SIGNALS:
    void blocksChanged();
    void floorChanged();
    void rebuildingChanged();
    void rebuilt();
    /// A mark flashes on the workbench, so far from the left of the site.
    void marked(bool isRight, int x);

private:
    int nextFloor() const;
    void lay(int floor, const QString &film);
    void finish(int floor, const QString &film);
    void answer(int floor, bool isRight);
    void replay(const QStringList &marks);
    void replayFloor();
    void standAtOnce();
    void setFloor(int floor);
    void setRebuilding(bool isRebuilding);

    QStringList m_blocks{QString()};
    int m_floor = 0;
    bool m_isStarted = false;
    int m_wrongCount = 0;
    bool m_isRebuilding = false;
    QStringList m_marks; ///< of the floors that rise
    int m_firstFloor = 0;
    Clock::Timer m_replay = 0;
};

} // namespace grammarquiz
