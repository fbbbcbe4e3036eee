#include "pages/devtest/XTestStudyPageGroup.h"

#include "study/PageTest.h"

using devtest::XTestStudyPageGroup;

struct DevTest : PageTest {
};

TEST_F(DevTest, CountsAnswersUpToTheEndAndLeavesNothingOpen)
{
    const auto history = StepRecords(StudyStepCodeEnum::DevTest).createStudyStepInfo({});
    int steps = 0;
    const auto open = [&] {
        auto page = std::make_unique<XTestStudyPageGroup>([] { return nullptr; });
        page->setLearningStepHistory(history);
        page->listen(LearningEvent::STUDY_PROGRESS, page.get(), [&](LearningEvent &) { ++steps; });
        follow(*page);
        return page;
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
    EXPECT_EQ(steps, 9);
    EXPECT_EQ(ends, 1);
    EXPECT_EQ(page->kxPoint(), 50);
    page->retrySave("3rd");
    EXPECT_EQ(page->kxPoint(), 53);
    page->retrySave("12"); // the step is complete
    EXPECT_EQ(page->kxPoint(), 53);

    const auto &popups = PopupLayer::instance().popups();
    page->showLoading();
    ASSERT_TRUE(clock.advanceUntil([&] { return popups.isEmpty(); }));
    page->showLoading();
    clock.advance(1500);
    EXPECT_EQ(popups.size(), 1);
    end(*page);
    EXPECT_TRUE(popups.isEmpty());
}
