#include "pages/fallback/MobileUnsupportedPage.h"

#include "downloads/ControlUtilApi.h"

namespace fallback
{

void MobileUnsupportedPage::setLearningStepHistory(std::shared_ptr<LearningStepHistory> history)
{
    StudyPageGroup::setLearningStepHistory(history);
    if (!history)
        return;
    history->selectedQuestCount = 0;
    history->totalQuestCount = 0;
    history->maxKXPoint = 0;
    history->studySkip = "T";
}

StudyPageGroup::DownloadJobs MobileUnsupportedPage::downloadImagesInfo() const
{
    DownloadJobs jobs;
    jobs.put("direction_sound", {ControlUtilApi::makeDownloadDataForDirectionSound("voca_checkup.mp3")});
    return jobs;
}

} // namespace fallback
