#include "shell/StartUp.h"

#include "popups/PopupLayer.h"
#include "support/MovedClock.h"

#include <gtest/gtest.h>

TEST(StartUp, AsksForMoreRoomBeforeTheFirstStart)
{
    const struct {
        double freeMebibytes;
        bool first, later;
    } cases[]{{10.4, false, false}, {10.5, false, true}, {50, false, true}, {51, true, true}};
    for (const auto &example : cases) {
        EXPECT_EQ(StartUp::isSpaceEnough(example.freeMebibytes, false), example.first) << example.freeMebibytes;
        EXPECT_EQ(StartUp::isSpaceEnough(example.freeMebibytes, true), example.later) << example.freeMebibytes;
    }
}

TEST(StartUp, KnowsItsEditionAndItsHub)
{
    secondHosts.set("jw.example 10.0.0.7");
    EXPECT_EQ(Edition::ofHost("10.0.0.7").studyType, "JW");
    EXPECT_EQ(Edition::ofHost("10.0.0.70").studyType, "KX");
    EXPECT_EQ(Edition::ofHost("127.0.0.1").studyType, "KX") << "the class server of both";
    secondClassServer.set("10.0.0.8");
    EXPECT_EQ(Edition::ofHost("10.0.0.8").studyType, "JW");
    EXPECT_EQ(Hub::ofApplication("KXLearningTools").scheme, "pelorn");
    EXPECT_EQ(Hub::ofApplication("ZVLearningTools").scheme, "orvanta");
    EXPECT_EQ(Hub::ofApplication("learningtools").scheme, "morvale");
}

TEST(StartUp, HandsOverToTheHubWhenNobodyCalledAndRefusesHalfACall)
{
    MovedClock clock;
    int exits = 0;
    const auto run = [&](const QString &invocation) {
        StartUp start;
        QObject::connect(&start, &StartUp::exitWanted, [&] { ++exits; });
        QObject::connect(&start, &StartUp::started, [] { ADD_FAILURE() << "nothing may start"; });
        start.initialize();
        start.externalInvokeListener(invocation);
        start.resourceDownComplete();
        clock.advance(2000);
        const auto popups = PopupLayer::instance().popups();
        const QString notice = popups.isEmpty() ? QString() : popups.last()->property("topText").toString();
        if (!popups.isEmpty())
            popups.last()->close();
        return notice;
    };
    EXPECT_EQ(run({}), "");
    EXPECT_EQ(exits, 1);
    EXPECT_EQ(run("hub://start?h=127.0.0.1&p=80"), "잘못된 호출 입니다.");
    EXPECT_EQ(exits, 2);
}
