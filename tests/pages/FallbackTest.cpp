/*
 * Follows a step for which the factory has no page of its own: the page made instead marks the
 * history as skipped and shows a button that ends the step with no progress.
 */
#include "pages/StudyPageFactory.h"
#include "study/PageArea.h"
#include "support/Window.h"

#include <gtest/gtest.h>

TEST(Fallback, AStepWithoutAPageSaysSoAndLeadsOn)
{
    const auto page = StudyPageFactory().createStudyPage(StudyStepCodeEnum::PAWR);
    EXPECT_EQ(page->stepCode(), "PAWR");
    const auto history = std::make_shared<LearningStepHistory>(StudyStepCodeEnum::PAWR, std::nullopt);
    page->setLearningStepHistory(history);
    EXPECT_EQ(history->studySkip, "T");
    int ends = 0;
    page->listen(LearningEvent::STUDY_END, page.get(), [&](LearningEvent &event) {
        ++ends;
        EXPECT_EQ(event.stepCode, StudyStepCodeEnum::PAWR);
        EXPECT_EQ(event.progressRate, 0);
    });

    Window window("import learningtools.study\nPageArea { width: 995; height: 692 }");
    dynamic_cast<PageArea &>(window.root()).setPage(page.get());
    const auto *button = window.root().childItems().first()->findChild<QQuickItem *>("btn_nextStudy");
    ASSERT_TRUE(button);
    // The click takes whole coordinates of the window, so the middle of the button is mapped from
    // its own.
    const QPointF middle = button->mapToScene(QPointF(button->width() / 2, button->height() / 2));
    window.click(int(middle.x()), int(middle.y()));
    EXPECT_EQ(ends, 1);
    // Takes the page out of the area while both still exist; the window is destroyed before the
    // page.
    dynamic_cast<PageArea &>(window.root()).setPage(nullptr);
}
