#include "voice/SpeechScorer.h"

#include "media/ANEWavRecorder.h"
#include "media/Microphone.h"
#include "server/RecordServer.h"
#include "support/MovedClock.h"
#include "voice/Speaker.h"

#include <QTemporaryDir>

#include <gtest/gtest.h>

#include <numeric>

namespace
{

const QString Expected = "the little rabbit runs over the green hill every morning";

/// A learner whose microphone hears these texts, one in each recording, and silence where there is none.
struct Learner : EventDispatcher {
    explicit Learner(const QStringList &texts)
    {
        QList<Recording> spoken = Speaker::speak(texts);
        for (qsizetype i = 0; i < spoken.size(); ++i) {
            spoken[i].extend(4);
            QFile file(folder.filePath(QString("voice/%1.wav").arg(i)));
            QDir().mkpath(folder.filePath("voice"));
            file.open(QIODevice::WriteOnly);
            file.write(spoken.at(i).toWave());
        }
        microphoneFolderSetting.set(folder.filePath("voice"));
        for (const auto &type : {ANEWavRecorder::REQ_RECOGNIZE_SUCCESS, ANEWavRecorder::REQ_RECOGNIZE_FAIL})
            listen(type, this, [this](CustomEvent &event) { results.append(event.data.toString()); });
    }

    /// The scores of what the next recording holds.
    QList<int> say(const QString &words)
    {
        const QString path = folder.filePath("said.wav");
        EXPECT_TRUE(recorder.start(path));
        clock.advance(4000);
        recorder.stop();
        results.clear();
        recorder.req_recognize("127.0.0.1", server.serverPort(), words, path, "said.wav");
        EXPECT_TRUE(clock.advanceUntil([this] { return !results.isEmpty(); }));
        QList<int> scores;
        for (const QString &score : results.value(0).section('\n', 2, 2).split(' '))
            scores.append(score.toInt());
        return scores;
    }

    MovedClock clock;
    const QTemporaryDir folder;
    SpeechScorer scorer;
    RecordServer server{folder.filePath("server"), QHostAddress::LocalHost, 0,
        [this](const QString &recording, const QStringList &words) { return scorer.score(recording, words); }};
    ANEWavRecorder recorder{this};
    QStringList results;
};

double mean(const QList<int> &scores)
{
    return std::accumulate(scores.begin(), scores.end(), 0.0) / double(scores.size());
}

} // namespace

TEST(SpeechScorer, TellsTheRightSentenceFromOthersWhenALearnerSpeaks)
{
    Learner learner({Expected, "My father bought a new car last week.", "", "My friend Zibblewock doesn't care."});
    const QList<int> right = learner.say(Expected);
    EXPECT_EQ(right.size(), 10);
    EXPECT_GT(mean(right), 75);
    EXPECT_LT(mean(learner.say(Expected)), 35) << "another sentence";
    EXPECT_EQ(learner.say("every zibblewock "), QList<int>({0, 0})) << "silence";
    // a word that no dictionary has gets the same each time, and "doesnt" is one that it has
    const QList<int> strange = learner.say("My friend Zibblewock doesnt care.");
    EXPECT_EQ(strange.value(2), 50);
    EXPECT_GT(mean(strange), 60);
    EXPECT_EQ(learner.say(QString(60'000, 'a')).size(), 1) << "nobody says it, and nobody waits for it";
}
