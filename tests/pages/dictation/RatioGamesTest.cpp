#include "foundation/AppDirInfoExtend.h"
#include "foundation/Chance.h"
#include "foundation/Const.h"
#include "pages/dictation/DCConfig.h"
#include "pages/dictation/DCStudyKindEnums.h"
#include "pages/dictation/RatioTable.h"
#include "popups/PopupLayer.h"
#include "popups/Shown.h"
#include "support/MovedClock.h"
#include "support/SoundPlatform.h"

#include <gtest/gtest.h>

#include <set>

using namespace dictation;

namespace
{

struct RatioGames : testing::Test {
    RatioGames()
    {
        meetSoundPlatform();
        AppDirInfoExtend::instance().initializeDirectory();
    }

    static bool isResultShown() { return !PopupLayer::instance().popups().isEmpty(); }

    MovedClock clock;
};

} // namespace

TEST_F(RatioGames, ShareOutAllSentences)
{
    struct Case {
        int total;
        QList<int> dictation; ///< by ratio
    };
    for (const Case &one : {Case{5, {4, 2, 3, 2, 3, 3}}, Case{15, {11, 6, 8, 5, 9, 8}}, Case{1, {1, 0, 1, 0, 1, 1}}}) {
        for (int ratio = 0; ratio < RatioTable::Count; ++ratio)
            EXPECT_EQ(RatioTable::dictationCount(ratio, one.total), one.dictation.at(ratio)) << one.total << ratio;
    }
}

TEST_F(RatioGames, AHomeworkSaysWhichKindsAreStudied)
{
    using enum DCStudyKindEnums;
    EXPECT_EQ(ConvertEnums("Y", "N"), OnlyComposition);
    EXPECT_EQ(ConvertEnums("", "true"), OnlyDictation);
    EXPECT_EQ(ConvertEnums("no", ""), DicNComp);
    EXPECT_EQ(ConvertEnums("yes", "T"), DicNComp);
    EXPECT_EQ(Convert<DCStudyKindEnums>(u"1"), OnlyComposition);
    EXPECT_EQ(Convert<DCStudyKindEnums>(u"Dictation"), std::nullopt);
}

TEST_F(RatioGames, EveryLineOfALadderLeadsToABoxOfItsOwn)
{
    for (quint32 seed = 0; seed < 100'000; ++seed) {
        Chance::seed(seed);
        const Ladder ladder;
        std::set<int> boxes;
        for (int line = 0; line < Ladder::LineCount; ++line)
            boxes.insert(ladder.wayFrom(line).box);
        ASSERT_EQ(boxes, (std::set{0, 1, 2, 3, 4, 5})) << seed;
    }
}

TEST_F(RatioGames, TheWheelTellsWhatLiesUnderItsPointer)
{
    struct Case {
        double rotation;
        int ratio;
    };
    for (const auto &[rotation, ratio] : {Case{0, 0}, Case{359, 0}, Case{29.9, 0}, Case{30, 1}, Case{150, 3},
             Case{210, 4}, Case{-150, 4}, Case{-30, 0}, Case{3600 + 180, 3}})
        EXPECT_EQ(RouletteV1::ratioIndexAt(rotation), ratio) << rotation;
}

TEST_F(RatioGames, TheWheelIsStoppedOrStopsByItself)
{
    DCConfig game(DCConfigModeEnums::Roulette);
    QList<int> won;
    QObject::connect(&game, &DCConfig::selectedIndex, &game, [&](int ratio) { won.append(ratio); });
    RouletteV1 &wheel = *game.roulette();

    game.playGame(10);
    clock.advance(500);
    wheel.stop();
    EXPECT_FALSE(wheel.isSpinning());
    ASSERT_TRUE(clock.advanceUntil(isResultShown, 1100));
    const int ratio = RouletteV1::ratioIndexAt(wheel.rotation());
    clock.advance(10'000);
    EXPECT_EQ(won, QList<int>()); // not before the learner has read it
    PopupLayer::instance().popups().last()->close(true);
    clock.advance(10);
    EXPECT_EQ(won, QList{ratio});
    EXPECT_EQ(wheel.rotation(), 0);

    game.playGame(10);
    game.playGame(10); // one game, not two
    ASSERT_TRUE(clock.advanceUntil(isResultShown, 5100));
    EXPECT_EQ(PopupLayer::instance().popups().size(), 1);

    // the page ends behind the result, and while the wheel turns
    game.rouletteSpinSoundStop();
    EXPECT_FALSE(isResultShown());
    game.playGame(10);
    clock.advance(100);
    game.rouletteSpinSoundStop();
    clock.advance(10'000);
    EXPECT_FALSE(isResultShown());
    EXPECT_EQ(won.size(), 1);
}

TEST_F(RatioGames, ALetterRidesDownToItsBox)
{
    Const::levelCodeEnum = LevelCodeEnums::Middle;
    Chance::seed(1);
    DCConfig game(DCConfigModeEnums::Ladder);
    int won = -1;
    QObject::connect(&game, &DCConfig::selectedIndex, &game, [&](int ratio) { won = ratio; });
    game.playGame(10);
    Shown shown("required property DCConfig config\nDCConfigView { game: config; x: 285; y: 60 }",
        {{"config", QVariant::fromValue(&game)}}, "pages.dictation");
    EXPECT_TRUE(shown.shows("ladderCover"));
    shown.pressIn("btnLadder");
    EXPECT_EQ(game.ladder()->property("startedLine"), 0);
    EXPECT_FALSE(shown.shows("ladderCover"));
    game.ladder()->start(3); // too late
    ASSERT_TRUE(clock.advanceUntil(isResultShown, 5000));
    EXPECT_EQ(game.ladder()->property("startedLine"), 0);
    const int box = game.ladder()->property("reachedBox").toInt();
    shown.pressIn("btnOk");
    EXPECT_FALSE(isResultShown());
    clock.advance(10);
    EXPECT_EQ(won, box);

    game.playGame(10);
    shown.pressIn("btnLadder");
    clock.advance(1000);
    game.playGame(10); // the view says nothing of strokes that have gone
    EXPECT_TRUE(shown.shows("ladderCover"));
}
