#include "media/AudioRecorder.h"
#include "media/SoundFile.h"
#include "media/SoundJournal.h"
#include "support/MovedClock.h"
#include "support/TestSounds.h"

#include <gtest/gtest.h>

#include <QFileInfo>
#include <QTemporaryDir>

namespace
{

/// Its microphone hears two seconds of silence and two of a tone, and then silence.
struct AudioRecorderTest : testing::Test {
    AudioRecorderTest()
    {
        QFile::copy(makeSound("tone.wav", 4000), folder.filePath("tone.wav"));
        microphoneFolderSetting.set(folder.path());
        for (const auto &type :
            {AudioRecorder::ACTIVITY, AudioRecorder::ACTIVITY2, AudioRecorder::PLAYRECORDED_COMPLETE}) {
            owner.listen(type, &owner, [this](CustomEvent &event) {
                events.append(event.type + (event.data.isValid() ? ' ' + event.data.toString() : QString()));
            });
        }
    }

    MovedClock clock;
    const QTemporaryDir folder;
    EventDispatcher owner;
    QStringList events;
};

} // namespace

TEST_F(AudioRecorderTest, CapturesPlaysBackAndWritesWhatWasHeard)
{
    AudioRecorder recorder(22'050, &owner);
    int samples = 0;
    owner.listen(AudioRecorder::RECORD_DATA, &owner, [&](CustomEvent &) { ++samples; });
    EXPECT_FALSE(recorder.playRecorded());
    EXPECT_TRUE(recorder.record());
    EXPECT_FALSE(recorder.record());
    clock.advance(3010);
    recorder.stop();
    EXPECT_EQ(samples, 66'370);
    EXPECT_EQ(recorder.getPCMData().size(), 2 * samples);

    const SoundJournal journal;
    EXPECT_TRUE(recorder.playRecorded());
    EXPECT_FALSE(recorder.playRecorded());
    clock.advance(5000);
    ASSERT_EQ(journal.sounds().size(), 1);
    EXPECT_NEAR(journal.sounds().first().to, 3010, 0.1);
    EXPECT_EQ(events.last(), "PLAYRECORDED_COMPLETE");
    EXPECT_FALSE(recorder.m_isPlaying);

    const QString path = folder.filePath("capture");
    ASSERT_TRUE(recorder.save2Wave(path));
    const SoundFile saved = SoundFile::open(path);
    EXPECT_NEAR(saved.length(), 3010, 0.1);
    const auto sound = saved.read();
    EXPECT_NEAR(sound->at(1000).left, 0, 0.001);
    float peak = 0;
    for (int i = 100'000; i < 101'000; ++i)
        peak = std::max(peak, sound->at(i).left);
    EXPECT_NEAR(peak, 0.5, 0.02);
}

TEST_F(AudioRecorderTest, ActivityBeginsWithTheToneAndEndsAfterIt)
{
    AudioRecorder recorder(44'100, &owner);
    recorder.setSilenceLevel(10, 500);
    recorder.record();
    clock.advance(1990);
    EXPECT_EQ(events, QStringList());
    clock.advance(200);
    EXPECT_EQ(events, QStringList({"ACTIVITY true", "ACTIVITY2 true"}));
    clock.advance(3000);
    EXPECT_EQ(events, QStringList({"ACTIVITY true", "ACTIVITY2 true", "ACTIVITY2 false", "ACTIVITY false"}));
}

TEST_F(AudioRecorderTest, ListsHoldAsManySamplesAsAskedTheNewestFirst)
{
    AudioRecorder recorder(8000, &owner, 3);
    QVariantList first;
    owner.listen(AudioRecorder::RECORD_DATA, &owner, [&](CustomEvent &event) {
        const QVariantList list = event.data.toList();
        EXPECT_EQ(list.size(), 3);
        if (first.isEmpty() && list.last().toDouble() > 0.1)
            first = list;
    });
    recorder.record();
    clock.advance(2100);
    recorder.stop();
    ASSERT_EQ(first.size(), 3);
    EXPECT_GT(first.at(2).toDouble(), first.at(0).toDouble()) << "the tone begins at its height";
    EXPECT_FALSE(recorder.playRecorded()) << "too coarse to play";
    EXPECT_TRUE(recorder.getPCMData().isEmpty());
}

TEST(AudioRecorder, DoesNothingWithoutAMicrophone)
{
    EventDispatcher owner;
    AudioRecorder recorder(22'050, &owner, 1, 1000);
    EXPECT_FALSE(recorder.record());
    recorder.setGain(80);
    recorder.setSilenceLevel(10, 1000);
    recorder.stop();
    EXPECT_FALSE(recorder.playRecorded());
    EXPECT_FALSE(recorder.save2Wave("nothing.wav"));
}
