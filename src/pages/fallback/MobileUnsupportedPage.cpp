#include "pages/fallback/MobileUnsupportedPage.h"

namespace fallback
{

void MobileUnsupportedPage::setLearningStepHistory(std::shared_ptr<LearningStepHistory> history)
{
    StudyPageGroup::setLearningStepHistory(history);
    if (!history)
        return;
    history->setQuestions(0, 0);
    history->studySkip = "T";
}

StudyPageGroup::DownloadJobs MobileUnsupportedPage::downloadImagesInfo() const
{
    return filesOfPage({"voca_checkup.mp3"});
}

} // namespace fallback
