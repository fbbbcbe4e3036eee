/*
 * Speaks sentences with a made-up voice, sends them to record servers that run inside the test,
 * and checks which files arrive when a server works, refuses a file, or is gone for a while or for
 * good. Each test sets the steps of the homework and the port of the server before the study
 * begins. sayAndSend handles one sentence, playAll listens to what was said, and the test moves
 * the clock itself to pass recording time, waiting time or a whole day.
 */
#include "academy/SpokenVoice.h"
#include "journeys/Screen.h"
#include "media/SoundJournal.h"
#include "pages/recording/SentenceSpeakingMobilePage.h"
#include "pages/recording/SpeakingCompositionMobile.h"
#include "popups/PopupLayer.h"
#include "server/StreamServer.h"
#include "voice/Mp3File.h"

#include <gtest/gtest.h>

using recording::RecordingPage;

namespace
{

// One sentence from the record button to the submit button. The clock moves 1.2 seconds between
// start and stop, which gives the recording a length.
void sayAndSend(Screen &screen)
{
    ASSERT_TRUE(screen.press("btnRecord"));
    screen.clock.advance(1200);
    ASSERT_TRUE(screen.press("btnRecordStop"));
    ASSERT_TRUE(screen.press("btnSubmit"));
}

// Waits until no popup is left, as one lying over the page could keep the next press from its
// button.
void waitForSplash(Screen &screen)
{
    ASSERT_TRUE(screen.waitFor([] { return PopupLayer::instance().popups().isEmpty(); }));
}

/// Hears all that was said and gives the numbers of the sentences.
QString playAll(Screen &screen, const RecordingPage &page)
{
    waitForSplash(screen);
    const SoundJournal journal;
    EXPECT_TRUE(screen.press("btnAllplay"));
    EXPECT_TRUE(screen.waitFor([&] { return !page.isPlayingAll(); }));
    QString sentences;
    for (const PlayedSound &sound : journal.sounds()) {
        // Other sounds in the journal are passed over. The number is the first character after the
        // last underscore, so a name ending in _7.mp3 gives 7; this holds for sentences 0 to 9
        // only.
        if (sound.file.contains("_Sentence") || sound.file.startsWith("http"))
            sentences += sound.file.section('_', -1).at(0);
    }
    return sentences;
}

} // namespace

TEST(Recording, AHomeworkIsLeftInTheMiddleFinishedAndHeardFromTheServer)
{
    Screen screen;
    SpokenVoice voice;
    voice.say("A hare laughed.");
    const QTemporaryDir folder;
    const RecordServer records(folder.path(), QHostAddress::LocalHost, 0, {}, keepAsMp3);
    // Plays from the data folder into which the record server files what it receives, so a
    // recording can be heard from here once it has arrived.
    const StreamServer playback(folder.filePath("data"), QHostAddress::LocalHost, 0);
    // Both servers were given port 0 and so listen on a free port; the program has to be told
    // which before it sends or plays.
    recordServerPort.set(records.serverPort());
    recordPlaybackPort.set(playback.serverPort());
    screen.academy.change("update USER_HOMEWORK_TRX set OPT_HOMEWORK = ? where RAWID = 9001",
        {R"(<HOMEWORK><FLOW SMODE="Normal"><LOGICALSTEP USE_YN="Y"><PHYSICALSTEP USE_YN="Y" STEPCD="SPSR"/>
            <PHYSICALSTEP USE_YN="Y" STEPCD="SPTR"/></LOGICALSTEP></FLOW></HOMEWORK>)"});

    const Screen::Call call{.homework = "9001"};
    screen.study(call);
    ASSERT_TRUE(screen.press("btnConfirm"));
    sayAndSend(screen);
    sayAndSend(screen);
    ASSERT_TRUE(screen.leaveBy("ibeClose"));

    screen.study(call);
    ASSERT_TRUE(screen.press("btnConfirm"));
    const RecordingPage *page = &screen.page<recording::SentenceSpeakingMobilePage>();
    // Sentences 0 and 1 were sent before leaving, so the study goes on at 2.
    ASSERT_TRUE(screen.waitFor([&] { return page->sentence() == 2; }));
    // A failed ASSERT inside sayAndSend returns from that function only. Without the second
    // condition the loop would go on for ever, as the phase would never become Finished.
    while (page->phase() != RecordingPage::Finished && !testing::Test::HasFatalFailure())
        sayAndSend(screen);
    EXPECT_EQ(playAll(screen, *page), "234567") << "what was said before has gone with the application";
    ASSERT_TRUE(screen.press("btnNextStep"));

    ASSERT_TRUE(screen.press("btnConfirm"));
    page = &screen.page<recording::SpeakingCompositionMobile>();
    const QString path = folder.filePath("data/record/20260302/%1_1000_9001_SpeakingComposition_%2");
    const QString &book = page->studyStepEntity()->contentsEntity->bookRawID;
    // A folder with the very name of the file keeps the server from writing sentence 1, while the
    // others arrive.
    QDir().mkpath(path.arg(book, "1.3gp")); // the server refuses this one for now
    while (page->phase() != RecordingPage::Finished && !testing::Test::HasFatalFailure())
        sayAndSend(screen);
    ASSERT_TRUE(screen.waitFor([&] { return QFile::exists(path.arg(book, "7.mp3")); }));
    // Sentence 1 is missing because the server does not have it yet; the others can be heard.
    EXPECT_EQ(playAll(screen, *page), "0234567");
    ASSERT_TRUE(screen.press("btnNextStep"));
    // Now the recording held back can be written when the study is left. The folder must also go
    // because QFile::exists is true for folders, and the check below would pass without any file.
    QDir().rmdir(path.arg(book, "1.3gp"));
    ASSERT_TRUE(screen.leaveBy("btn_EndStudy"));
    EXPECT_TRUE(QFile::exists(path.arg(book, "1.3gp")));
    EXPECT_EQ(screen.academy.value("select h.PROGRESS || ' ' || RECORD_SERVER_IP from USER_HOMEWORK_TRX h"
                                   " join USER_STUDY_TRX s on s.USER_HOMEWORK_RAWID = h.RAWID where h.RAWID = 9001"),
        "100 127.0.0.1");
}

TEST(Recording, ArrivesOnceTheRecordServerIsBackAndNobodyWaitsForEver)
{
    Screen screen;
    SpokenVoice voice;
    voice.say("A hare laughed.");
    const QTemporaryDir folder;
    auto records = std::make_unique<RecordServer>(folder.path(), QHostAddress::LocalHost, 0);
    recordServerPort.set(records->serverPort());
    screen.academy.change("update USER_HOMEWORK_TRX set OPT_HOMEWORK = ? where RAWID = 9001",
        {R"(<HOMEWORK><FLOW SMODE="Normal"><LOGICALSTEP USE_YN="Y"><PHYSICALSTEP USE_YN="Y" STEPCD="SPSR"/>
            </LOGICALSTEP></FLOW></HOMEWORK>)"});
    const QDir sent(folder.filePath("data/record/20260302"));
    // In the first round the server returns while the program waits; in the second it stays away,
    // and the learner must still get out.
    for (const bool comesBack : {true, false}) {
        SCOPED_TRACE(comesBack);
        records.reset();
        screen.study({.homework = "9001"});
        ASSERT_TRUE(screen.press("btnConfirm"));
        sayAndSend(screen);
        sayAndSend(screen);
        ASSERT_TRUE(screen.press("ibeClose"));
        ASSERT_TRUE(screen.press("btnOk"));
        // After 25 seconds the program must still be waiting: neither ended nor giving up with the
        // message about unsent recordings.
        screen.clock.advance(25'000);
        EXPECT_FALSE(screen.hasEnded());
        EXPECT_FALSE(screen.reads("보내지 못한 녹음"));
        if (comesBack) {
            // The new server takes the same port, which recordServerPort still holds, because that
            // is where the program sends.
            records = std::make_unique<RecordServer>(folder.path(), QHostAddress::LocalHost, recordServerPort());
        } else {
            ASSERT_TRUE(screen.waitFor([&] { return screen.reads("보내지 못한 녹음"); }));
            ASSERT_TRUE(screen.press("btnConfirm"));
        }
        EXPECT_TRUE(screen.waitFor([&] { return screen.hasEnded(); }));
        // Two files in both rounds: the first round's arrive late, and the second adds none, as no
        // server is there to take them.
        EXPECT_EQ(sent.entryList(QDir::Files).size(), 2);
    }
}

TEST(Recording, WhatWasLostIsRecordedAgainTheNextDayAndNothingElseChanges)
{
    Screen screen;
    SpokenVoice voice;
    voice.say("A hare laughed.");
    const QTemporaryDir folder;
    auto records = std::make_unique<RecordServer>(folder.path(), QHostAddress::LocalHost, 0);
    recordServerPort.set(records->serverPort());
    // Two lines with two spans of time make a text of two sentences: one that will arrive and one
    // that will be lost.
    screen.academy.change("update CONTENTS_MST set TEXT_EN = ?, TEXT_TIME = ? where RAWID = 1000",
        {"A hare laughed.\r\nThe tortoise walked on.", "0,2\r\n2,4"});
    screen.academy.change("update USER_HOMEWORK_TRX set OPT_HOMEWORK = ? where RAWID = 9001",
        {R"(<HOMEWORK><FLOW SMODE="Normal"><LOGICALSTEP USE_YN="Y"><PHYSICALSTEP USE_YN="Y" STEPCD="SPSR"/>
            </LOGICALSTEP></FLOW></HOMEWORK>)"});
    // Progress, points and end date in one string, so that a single comparison shows whether the
    // later recording changed any of them.
    const auto homework = [&] {
        return screen.academy.value("select s.PROGRESS || ' ' || s.STUDY_POINT || ' ' || h.PROGRESS || ' ' || h.END_DT"
                                    " from USER_HOMEWORK_TRX h join USER_STUDY_TRX s on s.USER_HOMEWORK_RAWID = h.RAWID"
                                    " where h.RAWID = 9001");
    };
    const QDir sent(folder.filePath("data/record/20260302"));
    const Screen::Call call{.homework = "9001"};
    screen.study(call);
    ASSERT_TRUE(screen.press("btnConfirm"));
    sayAndSend(screen);
    // The first recording has to be on disk before the server goes, or both might be lost.
    ASSERT_TRUE(screen.waitFor([&] { return sent.entryList(QDir::Files).size() == 1; }));
    records.reset();
    sayAndSend(screen);
    waitForSplash(screen);
    ASSERT_TRUE(screen.press("btnNextStep"));
    ASSERT_TRUE(screen.press("btn_EndStudy"));
    ASSERT_TRUE(screen.press("btnOk"));
    ASSERT_TRUE(screen.waitFor([&] { return screen.reads("보내지 못한 녹음"); }));
    ASSERT_TRUE(screen.press("btnConfirm"));
    ASSERT_TRUE(screen.waitFor([&] { return screen.hasEnded(); }));
    const QString before = homework();
    EXPECT_TRUE(before.startsWith("100 ")) << qPrintable(before);
    screen.academy.change("delete from USER_POINT_TRX"); // another report would be taken now

    records = std::make_unique<RecordServer>(folder.path(), QHostAddress::LocalHost, recordServerPort());
    // Moves on by 24 hours in milliseconds. The folder looked at below is still that of the first
    // day, so the late recording has to be filed there too.
    screen.clock.advance(24 * 3'600'000);
    screen.study(call);
    ASSERT_TRUE(screen.choose("말하기"));
    ASSERT_TRUE(screen.press("btnConfirm"));
    // Passes over the first sentence, which did arrive, so that only the lost one is spoken again.
    screen.page<recording::SentenceSpeakingMobilePage>().nextSentence();
    sayAndSend(screen);
    waitForSplash(screen);
    ASSERT_TRUE(screen.press("btnNextStep"));
    ASSERT_TRUE(screen.leaveBy("btn_EndStudy"));
    EXPECT_EQ(sent.entryList(QDir::Files).size(), 2);
    EXPECT_EQ(homework(), before);
    // The rows were deleted after the first hand-in, so a count of 0 shows that no points were
    // given the second time.
    EXPECT_EQ(screen.academy.value("select count(*) from USER_POINT_TRX"), "0");
}

TEST(Recording, AListeningHomeworkThatIsDoneLetsEveryScriptBeRecordedAgain)
{
    Screen screen;
    SpokenVoice voice;
    voice.say("A hare laughed.");
    const QTemporaryDir folder;
    const RecordServer records(folder.path(), QHostAddress::LocalHost, 0);
    recordServerPort.set(records.serverPort());
    // With this link gone the homework has two scripts left, as many as the loop below records.
    screen.academy.change("delete from CT_SCRIPT_LINK_MST where CT_SCRIPT_RAWID = 10003");
    screen.academy.change("update USER_HOMEWORK_TRX set LC_STUDY_CD = 'FD', OPT_HOMEWORK = ? where RAWID = 9002",
        {R"(<HOMEWORK><FLOW SMODE="Normal"><LOGICALSTEP USE_YN="Y"><PHYSICALSTEP USE_YN="Y" STEPCD="SPSR"/>
            </LOGICALSTEP></FLOW></HOMEWORK>)"});
    const Screen::Call call{.contents = "10000", .homework = "9002"};
    screen.study(call);
    ASSERT_TRUE(screen.press("btnConfirm"));
    // The pointer is used for both scripts, so the page has to remain the same object after
    // btnNextStep.
    const auto *page = &screen.page<recording::SentenceSpeakingMobilePage>();
    for (int script = 0; script < 2; ++script) {
        while (page->phase() != RecordingPage::Finished && !testing::Test::HasFatalFailure())
            sayAndSend(screen);
        waitForSplash(screen);
        ASSERT_TRUE(screen.press("btnNextStep"));
    }
    ASSERT_TRUE(screen.leaveBy("btn_EndStudy"));
    const QDir sent(folder.filePath("data/record/20260302"));
    const QStringList all = sent.entryList(QDir::Files);
    // If no name matches, this is empty, the path below is that of the folder itself, and the
    // failing removal stops the test.
    const QString lost = all.filter("_SentenceSpeaking_0_0").value(0);
    ASSERT_TRUE(QFile::remove(sent.filePath(lost)));

    screen.study(call);
    ASSERT_TRUE(screen.choose("말하기"));
    ASSERT_TRUE(screen.press("btnConfirm"));
    // Steps back to the script whose file was removed, so that the new recording takes the place
    // of that one.
    screen.page<recording::SentenceSpeakingMobilePage>().walk()->previous();
    sayAndSend(screen);
    ASSERT_TRUE(screen.leaveBy("ibeClose"));
    // Whole lists of names are compared: the removed file must be back under its old name, with
    // none added and none gone.
    EXPECT_EQ(sent.entryList(QDir::Files), all);
}
