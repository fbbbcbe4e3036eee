#pragma once

#include "records/StepAnswers.h"
#include "records/StepHistories.h"

/// The passes over the sentences of a step that is gone through several times. Each sentence counts by the pass in
/// which it was recorded last; that never falls, and never exceeds the repeats that are asked.
class Passes
{
public:
    /// What becomes of a sentence's earlier answer.
    enum class Earlier { KeptWithMorePoints, Replaced };
    /// How often all is gone through. In a single pass a sentence has all its repeats at once.
    enum class Way { PassForEachRepeat, SinglePass };

    /// Sentences go by the IDs of their questions. At least one repeat is asked.
    void begin(std::shared_ptr<LearningStepHistory> history, const QStringList &sentences, int repeats,
        Way way = Way::PassForEachRepeat);

    int repeats() const { return m_repeats; }
    /// The one that runs, counted from 1.
    int pass() const { return m_pass; }
    /// Every sentence has all its repeats.
    bool isComplete() const;
    /// Whether this pass has recorded the sentence.
    bool isRecorded(int sentence) const { return count(sentence) >= m_pass; }
    /// Where the learner goes on; the number of sentences when the pass is done.
    int firstOpen() const;

    /// Behind the last sentence. False when no other pass is asked.
    bool next();
    /// To the first pass that lacks a sentence, as `begin` does.
    void resume();
    /// All is heard once more, of one's own accord.
    void restart() { m_pass = 1; }

    void record(int sentence, std::shared_ptr<RepeatedUserAnswer> answer, Earlier earlier);

private:
    int count(int sentence) const;

    std::shared_ptr<RepeatedStepHistory> m_history;
    QStringList m_sentences;
    Way m_way = Way::PassForEachRepeat;
    int m_repeats = 1;
    int m_pass = 1;
};
