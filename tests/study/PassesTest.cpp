#include "study/Passes.h"

#include "support/MovedClock.h"

#include <gtest/gtest.h>

namespace
{

struct PassesTest : testing::Test {
    void begin(int repeats)
    {
        history->selectedQuestCount = 2;
        passes.begin(history, {"0", "1"}, repeats);
    }
    void record(int sentence, int points, Passes::Earlier earlier = Passes::Earlier::Replaced)
    {
        passes.record(sentence, history->createUserAnswer<ListeningPageUserAnswer>({.points = points}), earlier);
    }

    MovedClock clock;
    const std::shared_ptr<ListeningPageLearningStepHistory> history =
        std::make_shared<ListeningPageLearningStepHistory>(StudyStepCodeEnum::Listening, std::nullopt);
    Passes passes;
};

} // namespace

TEST_F(PassesTest, GoOnWhereTheLearnerLeft)
{
    begin(2);
    record(0, 5);
    record(1, 5);
    EXPECT_EQ(passes.firstOpen(), 2);
    EXPECT_TRUE(passes.next());
    record(0, 3);
    EXPECT_EQ(history->progressRate(), 75);

    passes = {};
    begin(2);
    EXPECT_EQ(passes.pass(), 2);
    EXPECT_EQ(passes.firstOpen(), 1);
    EXPECT_FALSE(passes.isComplete());
    record(1, 3);
    EXPECT_TRUE(passes.isComplete());
    EXPECT_FALSE(passes.next());
    EXPECT_EQ(history->kxPoint(), 6);
}

TEST_F(PassesTest, CountsNeitherFallNorExceedWhatIsAsked)
{
    begin(2);
    for (int pass = 0; pass < 2; ++pass) {
        record(0, 5);
        record(1, 5);
        passes.next();
    }
    passes.restart();
    record(0, 0, Passes::Earlier::KeptWithMorePoints);
    record(1, 0);
    EXPECT_EQ(history->progressRate(), 100) << "heard once more";
    EXPECT_EQ(history->kxPoint(), 5) << "one answer was kept, one replaced";

    begin(1); // a homework with fewer repeats than the one before
    EXPECT_EQ(history->progressRate(), 100);
    record(1, 5);
    EXPECT_TRUE(passes.isComplete());
    EXPECT_EQ(
        dynamic_cast<RepeatedUserAnswer &>(*history->getStepQuestion("1")->firstAnswer()).currentRepeatCount, "1");
    begin(0);
    EXPECT_EQ(passes.repeats(), 1);
}

TEST_F(PassesTest, SentencesThatHaveGoneHoldNobodyUp)
{
    begin(2);
    record(0, 5);
    record(1, 5);
    passes.begin(history, {"0"}, 2);
    record(0, 5);
    EXPECT_TRUE(passes.isComplete());
    EXPECT_EQ(history->progressRate(), 100);
}

TEST_F(PassesTest, InASinglePassASentenceHasAllItsRepeats)
{
    begin(2);
    record(0, 5);
    history->selectedQuestCount = 2;
    passes.begin(history, {"0", "1"}, 2, Passes::Way::SinglePass);
    EXPECT_EQ(history->progressRate(), 50) << "also what was recorded before";
    EXPECT_EQ(passes.firstOpen(), 1);
    record(1, 5);
    EXPECT_EQ(history->progressRate(), 100);
    EXPECT_EQ(history->repeatCount, 2);
    EXPECT_FALSE(passes.next());
}
