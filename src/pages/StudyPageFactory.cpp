#include "pages/StudyPageFactory.h"

#include "pages/devtest/XTestStudyPageGroup.h"
#include "pages/fallback/MobileUnsupportedPage.h"
#include "pages/grammarquiz/GrammarQuizPage.h"
#include "pages/listeningquiz/QuizContainerPage.h"
#include "pages/reading/ReadingPage.h"
#include "pages/report/ReportPage.h"
#include "pages/wordcards/VocaView2.h"
#include "pages/wordcards/WordViewPage.h"
#include "pages/wordcheckup/WordCheckUpPage.h"
#include "pages/wordchoice/SelectedWordCheckupChoicePopup.h"
#include "pages/wordchoice/WordChoicePage.h"
#include "pages/wordstudy/WordStudyPage.h"

std::unique_ptr<StudyPageGroup> StudyPageFactory::createStudyPage(StudyStepCodeEnum stepCode) const
{
    std::unique_ptr<StudyPageGroup> page = makePage(stepCode);
    page->setStepCode(value(stepCode));
    return page;
}

std::unique_ptr<StudyPageGroup> StudyPageFactory::makePage(StudyStepCodeEnum stepCode) const
{
    switch (stepCode) {
    case StudyStepCodeEnum::VocaCheckUp:
        if (option->getStepOptions(stepCode).get("word_type") == value(WordCheckupChoiceTypeEnum::wordCheckup))
            return std::make_unique<wordcheckup::WordCheckUpPage>(wordcheckup::WordCheckUpSettings::of(*option));
        return std::make_unique<wordchoice::WordChoicePage>(wordchoice::WordChoiceSettings::of(*option));
    case StudyStepCodeEnum::VocaView:
        return std::make_unique<wordcards::WordViewPage>(wordcards::WordViewSettings::of(*option));
    case StudyStepCodeEnum::VocaView2:
        return std::make_unique<wordcards::VocaView2>(wordcards::VocaView2Settings::of(*option));
    case StudyStepCodeEnum::VocaMeanNSpelling:
        return std::make_unique<wordstudy::WordStudyPage>(wordstudy::WordStudySettings::of(*option));
    case StudyStepCodeEnum::GrammarQuiz:
    case StudyStepCodeEnum::GrammarQuestionSolve:
        return std::make_unique<grammarquiz::GrammarQuizPage>(grammarquiz::GrammarQuizSettings::of(*option, stepCode));
    case StudyStepCodeEnum::ListeningQuiz:
    case StudyStepCodeEnum::QuestionSolve:
        return std::make_unique<listeningquiz::QuizContainerPage>(
            listeningquiz::QuizSettings::of(*option, stepCode == StudyStepCodeEnum::QuestionSolve));
    case StudyStepCodeEnum::Reading:
        return std::make_unique<reading::ReadingPage>(reading::ReadingSettings::of(*option));
    case StudyStepCodeEnum::DevTest:
        return std::make_unique<devtest::XTestStudyPageGroup>([] { return std::make_unique<report::ReportPage>(); });
    default:
        return std::make_unique<fallback::MobileUnsupportedPage>();
    }
}

std::unique_ptr<StepTypePopup> StudyPageFactory::createTypePopup(StudyStepCodeEnum stepCode) const
{
    switch (stepCode) {
    case StudyStepCodeEnum::VocaCheckUp:
        return std::make_unique<wordchoice::SelectedWordCheckupChoicePopup>();
    default:
        return nullptr;
    }
}
