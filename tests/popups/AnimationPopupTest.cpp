#include "popups/AnimationPopup.h"
#include "media/DefaultEffectEnum.h"
#include "popups/PopupLayer.h"
#include "popups/ReadyPopup.h"
#include "support/MovedClock.h"

#include <gtest/gtest.h>

namespace
{

class AnimationPopupTest : public testing::Test
{
protected:
    AnimationPopupTest()
    {
        QObject::connect(&popup, &AnimationPopup::AnimationPopupEnd, [this] { ends.append(clock.milliseconds()); });
    }

    MovedClock clock;
    AnimationPopup popup;
    QList<qint64> ends;
};

} // namespace

TEST_F(AnimationPopupTest, AStepEndsWithItsFadeOrAfterItsLongestTime)
{
    struct Case {
        AnimationInfo step;
        qint64 length;
    };
    for (const auto &[step, length] : {
             Case{{"a.png", DefaultEffectEnum::COMPLETE}, 500}, // its sound is missing
             Case{{"a.png", {}, 100}, 600},
             Case{{"a.png", {}, 400}, 700},
         }) {
        ends.clear();
        const qint64 start = clock.milliseconds();
        popup.show(Popup::Owner::LearningArea, {step});
        clock.advance(1000);
        EXPECT_EQ(ends, QList<qint64>{start + length});
        EXPECT_FALSE(popup.isOpen());
    }
}

TEST_F(AnimationPopupTest, ShowsItsPicturesOneAfterTheOther)
{
    popup.show(Popup::Owner::Application, {{"ready.png", {}, 100}, {"start.png", {}, 600}}, true, false);
    EXPECT_EQ(popup.picture(), "ready.png");
    clock.advance(350);
    EXPECT_NEAR(popup.pictureOpacity(), 0.5, 0.05);
    clock.advance(250);
    EXPECT_EQ(popup.picture(), "start.png");
    EXPECT_EQ(popup.pictureOpacity(), 0);
    clock.advance(550);
    EXPECT_EQ(popup.pictureOpacity(), 1);
    EXPECT_TRUE(popup.isOpen());
    clock.advance(150);
    EXPECT_FALSE(popup.isOpen());
    EXPECT_TRUE(ends.isEmpty());

    popup.show(Popup::Owner::Application, {});
    EXPECT_FALSE(popup.isOpen());
    EXPECT_EQ(ends.size(), 1);
}

TEST_F(AnimationPopupTest, AStepWithoutPictureOrLengthIsRefused)
{
    AnimationInfo step;
    step.setAnimationInfo(Popup::Owner::Application, "", DefaultEffectEnum::COMPLETE);
    step.setAnimationInfo(Popup::Owner::Application, "a.png");
    EXPECT_EQ(PopupLayer::instance().rowCount(), 2);
    EXPECT_EQ(step.imagePath, "");
    step.setAnimationInfo(Popup::Owner::Application, "a.png", {}, 100);
    EXPECT_EQ(step.imagePath, "a.png");
    while (!PopupLayer::instance().popups().isEmpty())
        PopupLayer::instance().popups().first()->close();
}

TEST(ReadyPopup, StandsAsLongAsItsStateAsks)
{
    MovedClock clock;
    ReadyPopup &popup = ReadyPopup::getInstance();
    QList<qint64> ends;
    QObject::connect(&popup, &ReadyPopup::ReadyPopupEnd, [&] { ends.append(clock.milliseconds()); });
    popup.show(Popup::Owner::Application);
    EXPECT_EQ(ends, QList<qint64>{0});

    popup.readyImage = "ready.png";
    popup.startImage = "start.png";
    popup.completeImage = "complete.png";
    for (const auto &[state, length] : {std::pair("ready", 1500), {"start", 500}, {"complete", 2000}}) {
        ends.clear();
        const qint64 start = clock.milliseconds();
        popup.show(Popup::Owner::Application, true, state);
        clock.advance(400);
        EXPECT_EQ(popup.picture(), QString(state) + ".png");
        popup.show(Popup::Owner::Application, true, "complete");
        clock.advance(5000);
        EXPECT_EQ(ends, QList<qint64>{start + length});
    }
    popup.disconnect();
}
