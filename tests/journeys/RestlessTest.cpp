#include "journeys/Screen.h"
#include "records/LearningManager.h"
#include "records/StepHistories.h"

#include <QRandomGenerator>

#include <gtest/gtest.h>

namespace
{

/// What each step has earned. Some begin anew on purpose, and the passes of a homework replace each other.
QMap<QString, int> earnedPoints()
{
    using enum StudyStepCodeEnum;
    static const QList<StudyStepCodeEnum> begunAnew{Quiz, ListeningQuiz, QuestionSolve, VocaGame, LineUp, VDListening};
    QMap<QString, int> points;
    for (const auto &group : LearningManager::current()->currentMenuStep()->submenus().values()) {
        for (const auto &step : group->submenus().values()) {
            const LearningStepHistory &history = *step->learningStepHistory;
            const auto *repeated = dynamic_cast<const RepeatedStepHistory *>(&history);
            if (!begunAnew.contains(history.stepCode) && (!repeated || repeated->repeatCount <= 1))
                points[step->menuCode] = history.kxPoint();
        }
    }
    return points;
}

} // namespace

struct Restless : testing::TestWithParam<Screen::Call> {
};
INSTANTIATE_TEST_SUITE_P(In, Restless,
    testing::Values(Screen::Call{.contents = "1000", .homework = "9001"},
        Screen::Call{.contents = "5000", .homework = "9009"}, Screen::Call{.contents = "9000", .homework = "9004"},
        Screen::Call{.contents = "10000", .homework = "9008", .machine = "PC"},
        Screen::Call{.user = "haeun", .contents = "13000", .homework = "9014", .level = "MID"},
        Screen::Call{.user = "sora", .contents = "10000", .type = "T"}, Screen::Call{.contents = "25000"},
        Screen::Call{.contents = "27000"}, Screen::Call{.contents = "29000"},
        Screen::Call{.user = "haeun", .contents = "28000", .level = "MID", .machine = "PC"}),
    testing::PrintToStringParamName());

/// Whatever it does, nothing breaks, and no step loses what it has earned. What it pressed last is the end of the
/// output. Another child: --gtest_random_seed=N
TEST_P(Restless, ChildPressesWhateverItSeesQuitsAndComesBack)
{
    Screen screen;
    QMap<QString, int> earned;
    const auto begin = [&] {
        if (GetParam().homework == "-1")
            earned.clear(); // a study of one's own begins anew
        screen.start(GetParam());
        ASSERT_TRUE(screen.press("btnStart"));
    };
    begin();
    QRandomGenerator random(testing::GTEST_FLAG(random_seed));
    for (int i = 0; i < 500 && !HasFailure(); ++i) {
        screen.pressAny(random);
        constexpr int Waits[]{0, 10, 100, 290, 1000, 3000, 20'000};
        screen.clock.advance(Waits[random.bounded(int(std::size(Waits)))]);
        if (screen.shell().pages()->page()) {
            for (const auto &[step, points] : earnedPoints().asKeyValueRange()) {
                EXPECT_GE(points, earned[step]) << step.toStdString();
                earned[step] = points;
            }
        }
        if (screen.hasEnded())
            begin();
    }
}
