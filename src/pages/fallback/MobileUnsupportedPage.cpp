#include "pages/fallback/MobileUnsupportedPage.h"

namespace fallback
{

void MobileUnsupportedPage::setLearningStepHistory(std::shared_ptr<LearningStepHistory> history)
{
    StudyPageGroup::setLearningStepHistory(history);
    if (!history)
        return;
    history->studySkip = "T";
    // what was answered where the step has a page would not be kept without its count
    if (history->stepQuestions().isEmpty())
        history->setQuestions(0, 0);
}

StudyPageGroup::DownloadJobs MobileUnsupportedPage::downloadImagesInfo() const
{
    return filesOfPage({"voca_checkup.mp3"});
}

} // namespace fallback
