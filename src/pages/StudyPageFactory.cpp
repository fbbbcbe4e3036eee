#include "pages/StudyPageFactory.h"

#include "pages/fallback/MobileUnsupportedPage.h"

std::unique_ptr<StudyPageGroup> StudyPageFactory::createStudyPage(StudyStepCodeEnum stepCode) const
{
    std::unique_ptr<StudyPageGroup> page = makePage(stepCode);
    page->setStepCode(value(stepCode));
    return page;
}

std::unique_ptr<StudyPageGroup> StudyPageFactory::makePage(StudyStepCodeEnum stepCode) const
{
    switch (stepCode) {
    default:
        return std::make_unique<fallback::MobileUnsupportedPage>();
    }
}

std::unique_ptr<StepTypePopup> StudyPageFactory::createTypePopup(StudyStepCodeEnum stepCode) const
{
    switch (stepCode) {
    default:
        return nullptr;
    }
}
