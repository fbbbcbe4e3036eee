#pragma once

#include "foundation/UtilApi.h"
#include "study/StudyPageGroup.h"

namespace fallback
{

/// Stands in for every step that has no page: it says so and lets the learner go on. The step asks nothing.
class MobileUnsupportedPage : public StudyPageGroup
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the factory makes it")

public:
    QUrl view() const override { return viewIn("fallback", "MobileUnsupportedView"); }
    void setLearningStepHistory(std::shared_ptr<LearningStepHistory> history) override;
    DownloadJobs downloadImagesInfo() const override;
    void startStudy(int = -1) override { UtilApi::tracelog("MAIN", "시작 호출 됨!!!"); }

    Q_INVOKABLE void nextStudy() { invokeEndStudy(); }
};

} // namespace fallback
