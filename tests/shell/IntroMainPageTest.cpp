#include "shell/IntroMainPage.h"

#include "foundation/AppDirInfoExtend.h"
#include "foundation/Const.h"
#include "media/SoundJournal.h"
#include "media/SoundMixer.h"
#include "popups/NoticePopup.h"
#include "popups/PopupLayer.h"
#include "popups/Shown.h"
#include "support/MovedClock.h"
#include "support/TestSounds.h"

#include <gtest/gtest.h>

#include <QTemporaryDir>

namespace
{

/// The microphone hears two seconds of silence and two of a tone, and then silence.
struct SoundCheckTest : testing::Test {
    SoundCheckTest()
    {
        QFile::copy(makeSound("tone.wav", 4000), folder.filePath("tone.wav"));
        microphoneFolderSetting.set(folder.path());
    }

    /// Ends the notice that is open, and gives its text.
    static QString notice()
    {
        const QList<Popup *> popups = PopupLayer::instance().popups();
        auto *notice = popups.isEmpty() ? nullptr : qobject_cast<NoticePopup *>(popups.last());
        if (!notice)
            return {};
        notice->close(true);
        return notice->topText;
    }
    QStringList heard() const
    {
        QStringList names;
        for (const PlayedSound &sound : journal.sounds())
            names += QFileInfo(sound.file).baseName() + (sound.end == SoundEnd::None ? " plays" : "");
        return names;
    }

    MovedClock clock;
    const QTemporaryDir folder;
    const SoundJournal journal;
    SetupPage page;
};

} // namespace

TEST_F(SoundCheckTest, KeepsBothVolumesAndAppliesThemAtOnce)
{
    EXPECT_EQ(page.volume(), 50);
    EXPECT_EQ(page.gain(), 50);
    page.setVolume(80);
    page.setGain(70);
    EXPECT_EQ(SoundMixer::instance().volume(), 0.8);
    EXPECT_EQ(Const::effectVolume, 0.8);
    EXPECT_EQ(Const::speakerVolume(), 0.8);
    EXPECT_EQ(Const::micVolume(), 70);

    SoundMixer::instance().setVolume(1);
    Const::effectVolume = 0;
    const IntroMainPage nextStart;
    EXPECT_EQ(SoundMixer::instance().volume(), 0.8);
    EXPECT_EQ(Const::effectVolume, 0.8);
}

TEST_F(SoundCheckTest, RecordsAndPlaysBackWhatWasSaid)
{
    page.open();
    page.pressRecord();
    clock.advance(1900);
    EXPECT_TRUE(page.isRecording());
    EXPECT_EQ(page.level(), 0);
    clock.advance(1000);
    EXPECT_GT(page.level(), 0);

    page.pressPlay();
    EXPECT_EQ(notice(), "녹음 중 입니다.");
    EXPECT_TRUE(page.isRecording());
    EXPECT_EQ(heard(), QStringList());

    page.pressRecord();
    EXPECT_FALSE(page.isRecording());
    EXPECT_EQ(page.level(), 0);
    EXPECT_EQ(heard(), QStringList("microphone plays"));
    page.pressPlay();
    EXPECT_EQ(heard(), QStringList({"microphone", "soundcheck plays"}));

    page.pressRecord();
    EXPECT_EQ(notice(), "재생 중 입니다.");
    EXPECT_FALSE(page.isRecording());
    EXPECT_TRUE(page.isPlaying());
    clock.advance(10'000);
    EXPECT_FALSE(page.isPlaying());
}

TEST_F(SoundCheckTest, TheStudyStandsStillAndHearsNothingWhileSomethingIsTried)
{
    const StudyClock &study = StudyClock::instance();
    const auto ofThePage = Microphone::open(22'050);
    qsizetype samples = 0;
    QObject::connect(ofThePage.get(), &Microphone::heard, [&](const auto &heard) { samples += heard.size(); });
    ofThePage->start();
    page.open();

    page.pressRecord();
    clock.advance(2000);
    page.pressPlay(); // its notice stands for a while
    clock.advance(1000);
    EXPECT_GT(page.level(), 0);
    EXPECT_EQ(notice(), "녹음 중 입니다.");
    EXPECT_TRUE(study.isStanding());
    page.pressRecord();
    EXPECT_TRUE(study.isStanding());
    clock.advance(3100);
    EXPECT_EQ(heard(), QStringList("microphone"));
    EXPECT_FALSE(study.isStanding());

    page.pressPlay();
    page.pressRecord();
    clock.advance(10'000);
    EXPECT_FALSE(page.isPlaying());
    EXPECT_EQ(notice(), "재생 중 입니다.");
    EXPECT_FALSE(study.isStanding());
    EXPECT_LT(samples, 22'050 / 5);

    for (void (SetupPage::*press)() : {&SetupPage::pressPlay, &SetupPage::pressRecord}) {
        (page.*press)();
        EXPECT_TRUE(study.isStanding());
        page.close();
        EXPECT_FALSE(study.isStanding());
    }
}

TEST_F(SoundCheckTest, StopsAllWhenItIsClosedAndCanBeUsedAgain)
{
    int closings = 0;
    QObject::connect(&page, &SetupPage::Close, [&] { ++closings; });
    page.open();
    page.pressRecord();
    page.pressRecord(); // at once: there is nothing to hear
    page.pressRecord();
    clock.advance(3000);
    page.close();
    EXPECT_FALSE(page.isRecording());
    EXPECT_EQ(heard(), QStringList());

    page.open();
    page.pressPlay();
    page.close();
    EXPECT_EQ(heard(), QStringList("soundcheck"));
    EXPECT_EQ(closings, 2);

    page.pressRecord();
    clock.advance(500);
    page.pressRecord();
    page.pressRecord(); // while it is played back: a new one, which doesn't hear the old one
    EXPECT_TRUE(page.isRecording());
    EXPECT_EQ(heard(), QStringList({"soundcheck", "microphone"}));
}

TEST_F(SoundCheckTest, WithoutAMicrophoneOnlyTheTestSoundPlays)
{
    microphoneFolderSetting.set("/nowhere");
    page.open();
    page.pressRecord();
    EXPECT_FALSE(page.isRecording());
    page.pressPlay();
    EXPECT_EQ(notice(), QString());
    EXPECT_TRUE(page.isPlaying());
    page.close();

    microphoneFolderSetting.set(folder.path()); // it is plugged in
    page.open();
    page.pressRecord();
    EXPECT_TRUE(page.isRecording());
}

TEST_F(SoundCheckTest, OpensFromTheTitleScreenAndClosesByItsButtonOnly)
{
    QDir().mkpath(AppDirInfoExtend::instance().dataSounds());
    QFile::copy(makeSound("music.mp3", 30'000), AppDirInfoExtend::instance().dataSounds() + "/StartBG.mp3");
    IntroMainPage intro;
    QStringList events;
    QObject::connect(&intro, &IntroMainPage::StartLearning, [&] { events += "start"; });
    QObject::connect(&intro, &IntroMainPage::CloseAppByIntro, [&] { events += "close"; });
    Shown shown(
        "id: stage; property IntroMainPage intro; IntroMainPageView { intro: stage.intro; anchors.fill: parent }",
        {{"intro", QVariant::fromValue(&intro)}}, "shell");
    EXPECT_FALSE(shown.shows("btnStart"));
    intro.setReady(true);
    intro.setTitles("Our Town Stories 3", "Unit 4. A Rainy Day");
    EXPECT_TRUE(shown.shows("btnStart"));

    clock.advance(1000);
    EXPECT_EQ(heard(), QStringList("StartBG plays"));
    shown.pressIn("btnSetup");
    ASSERT_TRUE(shown.shows("btnRecord"));
    shown.click(20, 400);
    shown.click(1234, 44);
    EXPECT_TRUE(shown.shows("btnRecord"));
    shown.pressIn("volumeSlider");
    EXPECT_NEAR(Const::speakerVolume(), 0.5, 0.01);
    shown.pressIn("btnRecord");
    shown.pressIn("btnRecord"); // while the microphone still wakes up
    clock.advance(2900);
    shown.pressIn("btnRecord");
    EXPECT_EQ(heard(), QStringList({"StartBG", "microphone plays"}));
    shown.pressIn("btnSetupClose");
    EXPECT_FALSE(shown.shows("btnRecord"));

    shown.pressIn("btnStart");
    shown.pressIn("btnClose");
    EXPECT_EQ(events, QStringList({"start", "close"}));
}
