#include "foundation/Const.h"
#include "media/PageSound.h"
#include "media/SoundJournal.h"
#include "support/MovedClock.h"
#include "support/TestSounds.h"

#include <gtest/gtest.h>

#include <QCoreApplication>
#include <QFile>

namespace
{

class SoundPlayerTest : public testing::Test
{
protected:
    SoundPlayerTest()
    {
        for (const auto &type : {SoundPlayer::PLAY_COMPLETE, SoundPlayer::SOUND_NO_EXIST})
            player.listen(type, &player, [this](Event &event) { events.append(event.type); });
    }

    /// What was played so far, as "from-to".
    QStringList passes() const
    {
        QStringList passes;
        for (const PlayedSound &sound : journal.sounds())
            passes.append(QStringLiteral("%1-%2").arg(qRound(sound.from)).arg(qRound(sound.to)));
        return passes;
    }

    MovedClock clock;
    SoundJournal journal;
    SoundPlayer player;
    QStringList events;
    const QString file = makeSound(QStringLiteral("sentences.mp3"), 10'000);
    const QStringList once{SoundPlayer::PLAY_COMPLETE.text};
};

} // namespace

TEST_F(SoundPlayerTest, PlaysStretchesOfAFileAndKeepsTheEndUntilAnotherIsGiven)
{
    player.setFilePath(file);
    player.play({}, 0, 3000);
    clock.advance(2999);
    EXPECT_TRUE(player.isPlaying());
    clock.advance(1);
    EXPECT_EQ(events, once);
    player.play({}, 2000);
    clock.advance(1000);
    player.play({}, 4000, 5000);
    clock.advance(1000);
    player.setEndPosition(-1);
    player.play({}, 9000);
    clock.advance(10'000);
    EXPECT_EQ(passes(), QStringList({"0-3000", "2000-3000", "4000-5000", "9000-10000"}));
    EXPECT_EQ(events.size(), 4);
}

TEST_F(SoundPlayerTest, AFileThatIsStillComingIsPlayedOnceItIsThere)
{
    const QString coming = file + ".coming";
    for (const QString &older : {QString(), makeSound("older.mp3", 5000)}) {
        const auto former = passes().size();
        QFile::remove(coming);
        ASSERT_TRUE(older.isEmpty() || QFile::copy(older, coming));
        ComingFiles::instance().add(coming);
        player.play(coming, 8000, 9000);
        clock.advance(60'000);
        EXPECT_EQ(passes().size(), former);
        QFile::remove(coming);
        ASSERT_TRUE(QFile::copy(file, coming));
        ComingFiles::instance().settle(coming);
        clock.advance(1000);
        EXPECT_EQ(passes().sliced(former), QStringList("8000-9000"));
    }
    EXPECT_EQ(events.size(), 2);
}

TEST_F(SoundPlayerTest, RepeatsWithAGapAndReportsOnce)
{
    player.setRepeatCount(3);
    player.play(file, 1000, 2000);
    clock.advance(1500);
    EXPECT_TRUE(player.isPlaying()) << "also in the gap";
    player.stop();
    clock.advance(3499);
    EXPECT_EQ(events, QStringList());
    clock.advance(1);
    EXPECT_EQ(events, once);
    EXPECT_EQ(passes(), QStringList({"1000-2000", "1000-2000", "1000-2000"}));

    // after the natural end the next pass begins with the file
    player.setEndPosition(-1);
    player.setRepeatCount(2);
    player.play({}, 8000);
    clock.advance(20'000);
    EXPECT_EQ(passes().mid(3), QStringList({"8000-10000", "0-10000"}));
}

TEST_F(SoundPlayerTest, StopReportsWithinTheCallAndOnlyWhenPlaying)
{
    player.play(file);
    clock.advance(100);
    player.stop();
    EXPECT_EQ(events, once);
    player.stop();
    player.play({}, 5000);
    clock.advance(100);
    player.noReturnStop();
    player.play();
    clock.advance(100);
    EXPECT_EQ(passes().last(), "0--1") << "a silent stop puts the start back";
    EXPECT_EQ(events, once);
    player.setFilePath(file);
    EXPECT_EQ(events.size(), 2) << "another file ends what plays";
}

TEST_F(SoundPlayerTest, GoesOnWhereItWasPaused)
{
    player.setSpeed(true);
    player.play(file, 2000, 6000);
    clock.advance(1000);
    player.pause();
    clock.advance(60'000);
    EXPECT_EQ(player.currentState(), "pause");
    player.stop();
    player.pause();
    clock.advance(500);
    EXPECT_NEAR(player.position(), 3500, 0.1);
    player.setPlaySpeed(1.5);
    clock.advance(1000);
    EXPECT_NEAR(player.position(), 5000, 0.1);
    clock.advance(1000);
    EXPECT_EQ(events, once);
    EXPECT_EQ(passes(), QStringList({"2000-3000", "3000-6000"}));

    // between two passes a pause holds back the next one
    player.setRepeatCount(2);
    player.play({}, 1000, 2500);
    clock.advance(1500);
    player.pause();
    clock.advance(60'000);
    EXPECT_EQ(passes().size(), 3);
    player.pause();
    clock.advance(1000);
    EXPECT_EQ(events.size(), 2);
    EXPECT_EQ(passes().last(), "1000-2500");
}

TEST_F(SoundPlayerTest, TellsWhenThereIsNothingToPlay)
{
    player.play();
    EXPECT_EQ(events, QStringList());
    player.play("/nowhere/sound.mp3");
    EXPECT_EQ(events, QStringList(SoundPlayer::SOUND_NO_EXIST.text)) << "within the call";
    const QString text = makeSound("text.wav", 0);
    QFile(text).resize(3);
    player.play(text);
    clock.advance(0);
    EXPECT_EQ(events, QStringList(2, SoundPlayer::SOUND_NO_EXIST.text));
    EXPECT_FALSE(player.isPlaying());
}

TEST(PageSound, GoesOnWhateverBecomesOfTheSound)
{
    MovedClock clock;
    const QString file = makeSound("page.mp3", 2000);
    const QString damaged = makeSound("damaged.wav", 0);
    QFile(damaged).resize(3);
    struct Case {
        QString path;
        double start;
        double end;
        int lasts;
    };
    PageSound sound;
    for (const Case &one :
        {Case{file, 0, -1, 2000}, Case{file, 500, 1500, 1000}, Case{{}, 0, 700, 700}, Case{file, 3000, -1, 0},
            Case{file, 0, 0, 0}, Case{"/nowhere/sound.mp3", 0, -1, 0}, Case{damaged, 0, -1, 0}}) {
        SCOPED_TRACE(one.path.toStdString() + ' ' + std::to_string(one.lasts));
        bool wentOn = false;
        sound.play(one.path, one.start, one.end, [&] { wentOn = true; });
        EXPECT_FALSE(wentOn);
        if (one.lasts > 0) {
            clock.advance(one.lasts - 1);
            EXPECT_FALSE(wentOn);
        }
        clock.advance(1);
        EXPECT_TRUE(wentOn);
    }
}

/// A page that ends with its sound takes the player with it.
TEST(SoundPlayer, MayDieInTheCallThatTellsItsEnd)
{
    MovedClock clock;
    const QString file = makeSound("last.mp3", 500);
    for (const bool isStopped : {false, true}) {
        auto player = std::make_unique<SoundPlayer>();
        player->listen(SoundPlayer::PLAY_COMPLETE, qApp, [&](Event &) { player.reset(); });
        player->play(file);
        clock.advance(100);
        if (isStopped)
            player->stop();
        clock.advance(1000);
        EXPECT_FALSE(player);
    }
    PageSound *page = new PageSound;
    page->play(file, [&] { delete std::exchange(page, nullptr); });
    clock.advance(1000);
    EXPECT_FALSE(page);
}

TEST(PageSound, AStoppedOrReplacedSoundDoesNotGoOn)
{
    MovedClock clock;
    SoundJournal journal;
    PageSound sound;
    QStringList went;
    const auto note = [&](const char *name) { return [&went, name] { went.append(name); }; };
    sound.play(makeSound("first.mp3", 1000), note("stopped while it loads"));
    sound.stop();
    clock.advance(2000);
    EXPECT_TRUE(journal.sounds().isEmpty());
    sound.play(makeSound("first.mp3", 1000), note("replaced"));
    clock.advance(500);
    sound.play({}, 0, 300, note("second"));
    clock.advance(5000);
    EXPECT_EQ(went, QStringList("second"));
}

/// Who follows the lines of a text reads on in its time, with or without a loudspeaker's help.
TEST(PageSound, ALineThatCannotBeHeardTakesItsTime)
{
    MovedClock clock;
    const QString file = makeSound("lines.mp3", 2000);
    struct Case {
        QString path;
        double start, end, speed;
        int lasts;
        bool isMissing;
    };
    for (const Case &one : {Case{file, 0, 1000, 1, 1000, false}, Case{"/nowhere/sound.mp3", 500, 1500, 1, 1000, true},
             Case{{}, 0, 1000, 1.25, 800, true}, Case{file, 3000, 4500, 1, 1500, true}, // behind its end
             Case{file, 3000, 1e12, 1, 60'000, true}, Case{file, -1, -1, 1, 1000, true},
             Case{file, 1500, -1, 1, 500, false}, Case{{}, 700, 700, 2, 500, true}}) {
        SCOPED_TRACE(one.path.toStdString() + ' ' + std::to_string(one.lasts));
        PageSound sound;
        sound.player().setPlaySpeed(one.speed);
        bool wentOn = false;
        sound.playLine(one.path, one.start, one.end, [&] { wentOn = true; });
        EXPECT_FALSE(wentOn);
        if (one.lasts > 0) {
            clock.advance(one.lasts - 1);
            EXPECT_FALSE(wentOn);
        }
        clock.advance(1);
        EXPECT_TRUE(wentOn);
        EXPECT_EQ(sound.isMissing(), one.isMissing);
    }
}

TEST(PageSound, PausesWhateverIsUnderWay)
{
    MovedClock clock;
    const QString file = makeSound("paused.mp3", 3000);
    for (const auto &[path, pausedAt] : {std::pair{file, 0}, {file, 400}, {QString("/nowhere/sound.mp3"), 400}}) {
        SCOPED_TRACE(path.toStdString() + ' ' + std::to_string(pausedAt));
        SoundJournal journal;
        PageSound sound;
        bool wentOn = false;
        sound.playLine(path, 1000, 2000, [&] { wentOn = true; });
        if (pausedAt > 0)
            clock.advance(pausedAt);
        sound.pause();
        clock.advance(5000);
        EXPECT_FALSE(wentOn);
        sound.resume();
        clock.advance(999 - pausedAt);
        EXPECT_FALSE(wentOn);
        clock.advance(1);
        EXPECT_TRUE(wentOn);
        if (path == file) {
            EXPECT_EQ(qRound(journal.sounds().constLast().from), 1000 + pausedAt);
            EXPECT_EQ(qRound(journal.sounds().constLast().to), 2000);
        }
    }
}

TEST(PageSound, StandsStillWithTheStudyAndGoesOnWhereItStood)
{
    MovedClock clock;
    SoundJournal journal;
    QStringList went;
    const auto note = [&](const char *name) { return [&went, name] { went.append(name); }; };
    PageSound playing, loading, missing;
    playing.play(makeSound("playing.mp3", 2000), note("playing"));
    clock.advance(500);
    {
        const StudyClock::Standstill question;
        loading.play(makeSound("loading.mp3", 1000), note("loading"));
        missing.play("/nowhere/sound.mp3", note("missing"));
        clock.advance(600'000);
        EXPECT_NEAR(playing.player().position(), 500, 0.1);
        EXPECT_TRUE(went.isEmpty());
    }
    clock.advance(999);
    EXPECT_EQ(went, QStringList("missing"));
    clock.advance(501);
    EXPECT_EQ(went, QStringList({"missing", "loading", "playing"}));
}
