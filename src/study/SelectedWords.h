#pragma once

#include "content/WordEntity.h"
#include "records/LearningStepHistory.h"

/// The words that the learner has chosen for study in the first word step, in the order in which he heard them; all of
/// the contents' words when he has chosen none.
QList<WordEntity> getSelectWordList();

/// The word among up to three others of the contents, each at a place by chance: what a question offers to choose from.
QList<WordEntity> dealChoices(const WordEntity &answer);

/// The selected words, as a step studies them whose questions go by the English words. The learner may have chosen
/// others since he began: what is recorded comes first, and the rest follows in one go.
struct WordPass {
    explicit WordPass(LearningStepHistory &history);

    QList<WordEntity> words;
    int recordedCount; ///< there the learner stopped
    int questionCount; ///< with those that are recorded and no longer chosen
};
