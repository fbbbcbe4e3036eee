#pragma once

#include <QList>
#include <QPointF>

#include <array>

namespace dictation
{

/// One end of a rung, as the line sees it on which it lies.
struct HorizontalInfo {
    int fromY; ///< where the rung meets this line
    int toY; ///< where it meets the other one
    bool isSelf; ///< that is the line to the right
    int rung; ///< both ends have the same number
};

/// A line down to a box, with the ends of all rungs that meet it, from the top.
class LadderLine
{
public:
    /// Whether a new rung may begin there: not too close to another.
    bool validateYIndex(int y) const;
    void add(const HorizontalInfo &end);
    /// The first end below that of a rung.
    qsizetype below(int rung) const;

    const QList<HorizontalInfo> &acYList() const { return m_ends; }

private:
    QList<HorizontalInfo> m_ends;
};

/// A ladder of upright lines with rungs between them that chance has drawn. Whoever goes down a line crosses every rung
/// that he meets. Each line leads to a box of its own: no rung leads to two places, and none is crossed twice the same
/// way.
class Ladder
{
public:
    static constexpr int LineCount = 6;
    static constexpr int Top = 66;
    static constexpr int Bottom = 475;
    static int xOf(int line) { return 87 + 155 * line; }

    Ladder();

    /// The two ends of each rung, one after the other.
    QList<QPointF> rungs() const;

    struct Way {
        QList<QPointF> corners; ///< from the top of the line to the box
        int box;
    };
    Way wayFrom(int line) const;

private:
    void addRung(int line, int leftY, int rightY);
    int rightEndOf(int line, int leftY) const;

    std::array<LadderLine, LineCount> m_lines;
    int m_rungCount = 0;
};

} // namespace dictation
