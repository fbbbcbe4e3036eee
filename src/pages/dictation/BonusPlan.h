#pragma once

#include <QHash>

namespace dictation
{

/// Some sentences earn twice or three times their points. Which ones is drawn anew before each sentence, among those
/// still ahead; a bonus that meets none is not given.
class BonusPlan
{
public:
    /// What a step's maximum has for a sentence without a bonus, whatever its answer earns.
    static constexpr int PlainPoints = 20;

    struct Counts {
        int doubles = 0;
        int triples = 0;
    };
    /// For so many sentences.
    static Counts countsOf(int sentences);
    /// What a step earns at the most. A single sentence has no bonus: none is drawn for the first one.
    static int maximum(int sentences, int bonusPoints);

    void begin(int sentencesLeft) { m_left = countsOf(sentencesLeft); }
    /// From the sentence that was just left to the one behind the last.
    void draw(int first, int last);
    void clear() { m_drawn.clear(); }
    /// By what the points of a sentence are multiplied; its bonus is given with that.
    int take(int sentence);

private:
    Counts m_left;
    QHash<int, int> m_drawn;
};

} // namespace dictation
