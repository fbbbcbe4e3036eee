#include "journeys/Screen.h"

#include <QRandomGenerator>

#include <gtest/gtest.h>

struct Restless : testing::TestWithParam<Screen::Call> {
};
INSTANTIATE_TEST_SUITE_P(In, Restless,
    testing::Values(Screen::Call{.contents = "1000", .homework = "9001"},
        Screen::Call{.contents = "5000", .homework = "9009"}, Screen::Call{.contents = "9000", .homework = "9004"},
        Screen::Call{.contents = "10000", .homework = "9008", .machine = "PC"},
        Screen::Call{.user = "haeun", .contents = "13000", .homework = "9014", .level = "MID"},
        Screen::Call{.user = "sora", .contents = "10000", .type = "T"}, Screen::Call{.contents = "25000"},
        Screen::Call{.user = "haeun", .contents = "28000", .level = "MID", .machine = "PC"}),
    testing::PrintToStringParamName());

/// Whatever it does, nothing breaks. What it pressed last is the end of the output. Another child:
/// --gtest_random_seed=N
TEST_P(Restless, ChildPressesWhateverItSeesQuitsAndComesBack)
{
    Screen screen;
    const auto begin = [&] {
        screen.start(GetParam());
        ASSERT_TRUE(screen.press("btnStart"));
    };
    begin();
    QRandomGenerator random(testing::GTEST_FLAG(random_seed));
    for (int i = 0; i < 500 && !HasFailure(); ++i) {
        screen.pressAny(random);
        constexpr int Waits[]{0, 10, 100, 290, 1000, 3000, 20'000};
        screen.clock.advance(Waits[random.bounded(int(std::size(Waits)))]);
        if (screen.hasEnded())
            begin();
    }
}
