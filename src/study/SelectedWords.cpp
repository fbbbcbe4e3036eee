/*
 * Chooses the words for a step: the learner's picks are read from the records of the VocaCheckUp
 * step, and WordPass sorts them by what the step's own history holds. Everything here needs a
 * current study with contents.
 */
#include "study/SelectedWords.h"

#include "foundation/Chance.h"
#include "records/LearningManager.h"

#include <algorithm>

QList<WordEntity> getSelectWordList()
{
    LearningManager &study = *LearningManager::current();
    const QList<WordEntity> &words = study.currentContents()->wordList();
    const auto history = study.getCurrentLearningHistory(StudyStepCodeEnum::VocaCheckUp);
    if (!history)
        return words;
    QList<WordEntity> selected;
    // The order is that of the records, not of the contents; a record whose word is no longer in
    // the contents is dropped.
    for (const auto &question : history->stepQuestions().values()) {
        const auto *voca = dynamic_cast<const VocaStepQuestion *>(question.get());
        const auto word = std::ranges::find(words, question->qId, &WordEntity::englishWord);
        if (voca && voca->selected == "Y" && word != words.end())
            selected.append(*word);
    }
    return selected.isEmpty() ? words : selected;
}

QList<WordEntity> dealChoices(const WordEntity &answer)
{
    constexpr qsizetype MostOthers = 3;
    QList<WordEntity> others = LearningManager::current()->currentContents()->wordList();
    others.removeIf([&answer](const WordEntity &word) { return word.englishWord == answer.englishWord; });
    // The inner shuffle decides which others are taken, the outer one where the answer lands.
    // Contents of two words give just two choices.
    return Chance::shuffled(Chance::shuffled(others).first(std::min(MostOthers, others.size())) << answer);
}

WordPass::WordPass(LearningStepHistory &history)
    : words(getSelectWordList())
{
    const auto isRecorded = [&history](const WordEntity &word) { return history.isDoneQuest(word.englishWord); };
    // Stable, so both groups keep their order: of A, B, C, D with B and D recorded comes B, D, A,
    // C, and recordedCount is 2.
    recordedCount = int(std::stable_partition(words.begin(), words.end(), isRecorded) - words.begin());
    questionCount = history.countQuestions(englishOf(words));
}
