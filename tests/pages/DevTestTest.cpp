/*
 * Plays the test step on the page the factory makes for it. Answers go into one history that two
 * pages use in turn, so the second goes on where the first stopped; the counters `steps` and
 * `ends` run across both.
 */
#include "pages/StudyPageFactory.h"
#include "pages/devtest/XTestStudyPageGroup.h"
#include "popups/PopupLayer.h"
#include "support/MovedClock.h"

#include <gtest/gtest.h>

using devtest::XTestStudyPageGroup;

TEST(DevTest, CountsAnswersUpToTheEndAndLeavesNothingOpen)
{
    MovedClock clock;
    const auto history = StepRecords(StudyStepCodeEnum::DevTest).createStudyStepInfo({});
    int steps = 0;
    int ends = 0;
    const auto open = [&] {
        std::unique_ptr<StudyPageGroup> page = StudyPageFactory().createStudyPage(StudyStepCodeEnum::DevTest);
        page->setLearningStepHistory(history);
        page->listen(LearningEvent::STUDY_PROGRESS, page.get(), [&](LearningEvent &) { ++steps; });
        page->listen(LearningEvent::STUDY_END, page.get(), [&](LearningEvent &) { ++ends; });
        return std::unique_ptr<XTestStudyPageGroup>(dynamic_cast<XTestStudyPageGroup *>(page.release()));
    };
    auto page = open();
    EXPECT_EQ(page->status(), "0/10");
    for (int i = 0; i < 4; ++i)
        page->save();

    page = open(); // taken up again
    EXPECT_EQ(page->status(), "4/10");
    page->save();
    EXPECT_EQ(history->lastQuestId(), "4");
    for (int i = 0; i < 7; ++i)
        page->save(); // two more than there are
    EXPECT_EQ(page->status(), "10/10");
    // Four answers on the first page and five on the second report progress; the tenth raises the
    // end instead, and the two surplus ones raise nothing.
    EXPECT_EQ(steps, 9);
    EXPECT_EQ(ends, 1);
    EXPECT_EQ(page->kxPoint(), 50);
    // The number at the head of the text is added, 50 + 3 = 53.
    page->retrySave("3rd");
    EXPECT_EQ(page->kxPoint(), 53);
    page->retrySave("12"); // the step is complete
    EXPECT_EQ(page->kxPoint(), 53);

    const auto &popups = PopupLayer::instance().popups();
    page->showLoading();
    ASSERT_TRUE(clock.advanceUntil([&] { return popups.isEmpty(); }));
    page->showLoading();
    // After this time the popup is still open, so it is `endStudy` that has to close it.
    clock.advance(1500);
    EXPECT_EQ(popups.size(), 1);
    EndStudyEvent event;
    page->endStudy(event);
    EXPECT_TRUE(popups.isEmpty());
}
