#pragma once

#include "foundation/StudyClock.h"
#include "pages/dictation/Ladder.h"

#include <QObject>
#include <QVariantList>
#include <QtQml/qqmlregistration.h>

namespace dictation
{

/// What stands in the box at the end of a line.
struct LadderEndPoint {
    Q_GADGET
    QML_ANONYMOUS
    Q_PROPERTY(QString DicTitle MEMBER DicTitle)
    Q_PROPERTY(QString DicCountText MEMBER DicCountText)
    Q_PROPERTY(QString ComTitle MEMBER ComTitle)
    Q_PROPERTY(QString ComCountText MEMBER ComCountText)

public:
    QString DicTitle, DicCountText;
    QString ComTitle, ComCountText;
};

/// The learner picks one of six letters and sees its way down the ladder, to the box with his ratio. The ladder is
/// covered before.
class LadderGame : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("DCConfig has it")
    /// Each a LadderEndPoint.
    Q_PROPERTY(QVariantList endPoints READ endPoints NOTIFY built FINAL)
    /// The two ends of each rung, one after the other.
    Q_PROPERTY(QList<QPointF> rungs READ rungs NOTIFY built FINAL)
    /// The corners of the way so far, and where the letter is now. Empty before the start.
    Q_PROPERTY(QList<QPointF> trace MEMBER m_trace NOTIFY moved FINAL)
    /// The line that was picked and the box that was reached; -1 = none yet.
    Q_PROPERTY(int startedLine MEMBER m_startedLine NOTIFY stageChanged FINAL)
    Q_PROPERTY(int reachedBox MEMBER m_reachedBox NOTIFY stageChanged FINAL)

public:
    /// A new ladder, with the counts for so many sentences.
    void reset(int totalSentenceCount);
    /// The learner's press on a letter. Only the first one counts.
    Q_INVOKABLE void start(int line);

    QVariantList endPoints() const;
    QList<QPointF> rungs() const { return m_ladder.rungs(); }
    const QList<QPointF> &trace() const { return m_trace; }

Q_SIGNALS:
    void built();
    void moved();
    void stageChanged();
    void ladderSelected(int box);

private:
    void move();

    Ladder m_ladder;
    int m_totalSentenceCount = 0;
    Ladder::Way m_way;
    QList<QPointF> m_trace;
    int m_startedLine = -1;
    int m_reachedBox = -1;
    Clock::Timer m_frames = 0;
};

} // namespace dictation
