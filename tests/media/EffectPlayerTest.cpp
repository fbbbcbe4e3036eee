#include "media/EffectPlayer.h"
#include "foundation/AppDirInfoExtend.h"
#include "foundation/Const.h"
#include "media/DefaultEffectEnum.h"
#include "media/SoundJournal.h"
#include "support/MovedClock.h"
#include "support/TestSounds.h"

#include <gtest/gtest.h>

#include <QDir>
#include <QFile>

using enum DefaultEffectEnum;

namespace
{

class EffectPlayerTest : public testing::Test
{
protected:
    EffectPlayerTest()
    {
        const QString folder = AppDirInfoExtend::instance().dataSounds();
        QDir().mkpath(folder);
        const QString second = makeSound("effect.mp3", 1000);
        for (const char *name : {"Click.mp3", "Answer.mp3", "voca_bg_sound_v2.mp3"})
            QFile::copy(second, folder + u'/' + name);
        QFile damaged(folder + "/Wrong.mp3");
        damaged.open(QIODevice::WriteOnly);
        damaged.write("no sound");
        Const::effectVolume = 1;
    }

    /// Notes which ends this handler hears.
    EffectSoundEndedHandler note(const QString &name)
    {
        return {&owner, [this, name](EffectSoundEndedEvent &event) {
                    ends.append(name + " hears " + value(*event.effectEnum.as<DefaultEffectEnum>()));
                }};
    }

    MovedClock clock;
    SoundJournal journal;
    EffectPlayer &player = EffectPlayer::instance();
    QObject owner;
    QStringList ends;
};

} // namespace

TEST_F(EffectPlayerTest, EffectsSoundTogetherAndTheSameOneBeginsAnew)
{
    player.play(CLICK);
    clock.advance(400);
    player.play(CLICK, note("click"));
    player.play(ANSWER, note("answer"), 2);
    player.play(VOCA_BG_SOUND, {}, 999, false);
    clock.advance(1000);
    EXPECT_EQ(ends, QStringList({"click hears Click", "answer hears Click"}));
    clock.advance(1000);
    EXPECT_EQ(ends.mid(2), QStringList({"answer hears Answer"}));
    player.play(CLICK);
    clock.advance(5000);
    EXPECT_EQ(ends.size(), 3) << "a handler leaves after its effect";
    EXPECT_EQ(journal.sounds().size(), 4);
    EXPECT_EQ(journal.sounds().first().end, SoundEnd::Replaced);
}

TEST_F(EffectPlayerTest, AWaitingHandlerIsAlwaysTold)
{
    player.play(TIME_OVER, note("missing"));
    EXPECT_EQ(ends, QStringList("missing hears TimeOver")) << "within the call";
    player.play(WRONG, note("damaged"));
    clock.advance(1);
    player.play(VOCA_BG_SOUND, note("loop"), 999);
    clock.advance(100'000);
    player.stop(VOCA_BG_SOUND);
    EXPECT_EQ(ends.mid(1), QStringList({"damaged hears Wrong", "loop hears voca_bg_sound"}));
    EXPECT_EQ(journal.sounds().last().end, SoundEnd::Stopped);

    player.play(VOCA_BG_SOUND, {}, 999);
    player.stop(VOCA_BG_SOUND);
    clock.advance(100'000);
    EXPECT_EQ(journal.sounds().size(), 1) << "a loop that still loads does not begin after its stop";
}

TEST_F(EffectPlayerTest, ItsEndIsToldWhenTheStudyGoesOn)
{
    player.play(CLICK, note("page"));
    clock.advance(500);
    {
        const StudyClock::Standstill notice;
        player.play(ANSWER);
        clock.advance(5000);
        EXPECT_EQ(journal.sounds().last().end, SoundEnd::SoundOver) << "what belongs to the notice is heard";
        EXPECT_TRUE(ends.isEmpty());
    }
    clock.advance(1);
    EXPECT_EQ(ends, QStringList("page hears Click"));
}

TEST_F(EffectPlayerTest, WhatIsToBeUnderstoodBeginsAfterTheEffects)
{
    const auto waitsFor = [&](const std::function<void(int)> &everyTenth) {
        bool hasBegun = false;
        QObject turn;
        player.afterEffects(&turn, [&] { hasBegun = true; });
        int tenths = 0;
        for (; !hasBegun && tenths < 100; ++tenths) {
            everyTenth(tenths);
            clock.advance(100);
        }
        return tenths;
    };
    const auto nothing = [](int) {};
    EXPECT_EQ(waitsFor(nothing), 0);
    player.play(CLICK);
    clock.advance(500);
    player.play(ANSWER);
    EXPECT_EQ(waitsFor(nothing), 10) << "for all of them";
    player.play(ANSWER);
    EXPECT_EQ(waitsFor([&](int tenth) { tenth == 5 ? player.play(ANSWER) : void(); }), 15);
    player.play(ANSWER);
    EXPECT_EQ(waitsFor([&](int) { player.play(ANSWER); }), 20) << "but not for ever";
}

TEST(DefaultEffectEnum, ComesFromItsNameAndNamesItsFile)
{
    EXPECT_EQ(Convert<DefaultEffectEnum>(u"CLICK"), CLICK);
    EXPECT_EQ(Convert<DefaultEffectEnum>(u"Click"), std::nullopt);
    EXPECT_EQ(value(GRAMMAR_RESULT), "grammar_result");
    EXPECT_EQ(effectFileName(GRAMMAR_RESULT), "grammar_restult.mp3");
}
