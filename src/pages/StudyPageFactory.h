#pragma once

#include "records/LearningOptions.h"
#include "study/StepTypePopup.h"
#include "study/StudyPageGroup.h"

/// Which page studies a step, and the only place that knows them all. Each page's folder has its settings.
class StudyPageFactory
{
public:
    /// Never none: a step without a page gets the one that says so.
    std::unique_ptr<StudyPageGroup> createStudyPage(StudyStepCodeEnum stepCode) const;
    /// Whether it has one of its own.
    bool hasPage(StudyStepCodeEnum stepCode) const { return makePage(stepCode) != nullptr; }
    /// No step leads to these.
    static std::unique_ptr<StudyPageGroup> createFlashListeningOriginalPage();
    std::unique_ptr<StudyPageGroup> createFlashListening() const;
    /// The question before the step's first page. None for steps that have none.
    std::unique_ptr<StepTypePopup> createTypePopup(StudyStepCodeEnum stepCode) const;

    const LearningOptions *option = nullptr; ///< of the contents; set before the first page
    bool canTyping = false; ///< a keyboard is attached

private:
    /// None for a step that has no page.
    std::unique_ptr<StudyPageGroup> makePage(StudyStepCodeEnum stepCode) const;
    std::unique_ptr<StudyPageGroup> dictationComposition() const;
    std::unique_ptr<StudyPageGroup> quizPage() const;
};
