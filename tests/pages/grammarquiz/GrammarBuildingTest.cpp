/*
 * Checks the building that mirrors a grammar quiz, with a block for each question and a roof once
 * the last is answered. animationNext() prepares a block and the correct or wrong animation
 * settles it, while continueAnimation() and rebuild() raise answered floors step by step as time
 * passes. The tests read the block names as one string from the ground up.
 */
#include "pages/grammarquiz/GrammarBuilding.h"

#include "support/MovedClock.h"

#include <gtest/gtest.h>

using grammarquiz::GrammarBuilding;

namespace
{

/// What stands, from the ground up.
QString standing(const GrammarBuilding &building)
{
    QStringList films = building.blocks();
    // Floors that are not built yet are empty entries in blocks().
    films.removeAll(QString());
    return films.join(' ');
}

} // namespace

TEST(GrammarBuilding, GrowsAFloorWithEachAnswerAndARoofWithTheLast)
{
    GrammarBuilding building;
    building.initAnimation(5);
    QStringList steps;
    for (const char mark : QByteArray("OXXOX")) {
        building.animationNext();
        steps += standing(building).section(' ', -1);
        if (mark == 'O')
            building.correctAnimation(building.floor());
        else
            building.wrongAnimation(building.floor());
    }
    EXPECT_EQ(
        steps.join(' '), "bottom_prepare middle_prepare_v2 middle_prepare2_v2 middle_prepare_v2 middle_prepare2_v2");
    // Wrong floors differ by their number: 1 is middle_wrong_v2, 2 is middle_wrong2_v2. The last
    // floor, 4, is even and yet takes middle_wrong_v2. The roof is a sixth block over five
    // questions.
    const QString whole = "bottom_correct middle_wrong_v2 middle_wrong2_v2 middle_correct middle_wrong_v2 top";
    EXPECT_EQ(standing(building), whole);

    // A finished building outlasts a new initAnimation(); only after stop() does the same call
    // begin with an empty site.
    building.initAnimation(5); // at the result
    EXPECT_EQ(standing(building), whole);
    EXPECT_EQ(building.floor(), 4);
    building.stop();
    building.stop();
    building.initAnimation(5); // started again
    EXPECT_EQ(standing(building), "");
    EXPECT_EQ(building.floor(), 0);
}

TEST(GrammarBuilding, TheCraneClimbsToTheSixteenthFloorAndThenTheSiteSinks)
{
    GrammarBuilding building;
    building.initAnimation(20);
    struct Case {
        int floor, climbed, sunk, y;
    };
    // Each floor adds 23 to the climb up to 15 * 23 = 345; floor 16 puts its 23 into sunk()
    // instead. blockY() falls by both: 527 - 345 - 23 = 159.
    for (const Case &it : {Case{0, 0, 0, 527}, {1, 23, 0, 504}, {15, 345, 0, 182}, {16, 345, 23, 159}}) {
        building.moveWorker(it.floor);
        EXPECT_EQ(building.climbed(), it.climbed) << it.floor;
        EXPECT_EQ(building.sunk(), it.sunk) << it.floor;
        EXPECT_EQ(building.blockY(it.floor), it.y) << it.floor;
    }
    // Index 20 is the roof over floors 0 to 19 and lies 36 higher, not 23.
    EXPECT_EQ(building.blockY(20), building.blockY(19) - 36);
}

TEST(GrammarBuilding, RisesAgainWhereTheLearnerGoesOn)
{
    MovedClock clock;
    GrammarBuilding building;
    building.initAnimation(6);
    building.continueAnimation({"X", "O", "X"});
    clock.advance(2 * 160);
    EXPECT_EQ(standing(building), "bottom_wrong middle_correct");
    clock.advance(2 * 160);
    // One step every 160 ms: three answered floors, then the fourth is prepared for the next
    // question.
    EXPECT_EQ(standing(building), "bottom_wrong middle_correct middle_wrong2_v2 middle_prepare_v2");
    clock.advance(10'000);
    EXPECT_EQ(building.floor(), 3);
    EXPECT_EQ(building.blocks().value(4), "");
}

TEST(GrammarBuilding, AQuickAnswerFindsItsFloorWhileTheOthersStillRise)
{
    MovedClock clock;
    GrammarBuilding building;
    building.initAnimation(3);
    building.continueAnimation({"O", "O"});
    // This answer comes before any time has passed; the steps that follow must leave it in place.
    building.wrongAnimation(2);
    clock.advance(10'000);
    EXPECT_EQ(standing(building), "bottom_correct middle_correct middle_wrong_v2 top");
}

TEST(GrammarBuilding, SolvingAgainMendsTheWrongFloors)
{
    MovedClock clock;
    GrammarBuilding building;
    int rebuilt = 0;
    QObject::connect(&building, &GrammarBuilding::rebuilt, [&] { ++rebuilt; });
    building.initAnimation(4);
    building.rebuild({"O", "X", "O", "X"}, 1);
    // Four floors take four steps and the roof a fifth. Then rebuilt is sent, and the building
    // stands at floor 1, the second argument of rebuild().
    clock.advance(4 * 160);
    EXPECT_TRUE(building.isRebuilding());
    clock.advance(160);
    EXPECT_FALSE(building.isRebuilding());
    EXPECT_EQ(rebuilt, 1);
    EXPECT_EQ(standing(building), "bottom_correct middle_wrong_v2 middle_correct middle_wrong_v2 top");
    EXPECT_EQ(building.floor(), 1);

    building.correctAnimation(1);
    building.moveWorker(3);
    EXPECT_EQ(building.floor(), 3);
    building.wrongAnimation(3);
    EXPECT_EQ(standing(building), "bottom_correct middle_correct middle_correct middle_wrong_v2 top");
}
