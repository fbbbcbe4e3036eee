#include "academy/SpokenVoice.h"
#include "support/MovedClock.h"

#include <gtest/gtest.h>

#include <numeric>

namespace
{

const QString Expected = "the little rabbit runs over the green hill every morning";

struct Learner : EventDispatcher {
    Learner()
    {
        for (const auto &type : {ANEWavRecorder::REQ_RECOGNIZE_SUCCESS, ANEWavRecorder::REQ_RECOGNIZE_FAIL})
            listen(type, this, [this](CustomEvent &event) { results.append(event.data.toString()); });
    }

    /// The scores of these words when he says something.
    QList<int> say(const QString &text, const QString &words)
    {
        voice.say(text);
        const QString path = folder.filePath("said.wav");
        EXPECT_TRUE(recorder.start(path));
        clock.advance(4000);
        recorder.stop();
        results.clear();
        recorder.req_recognize("127.0.0.1", recognitionServerPort(), words, path, "said.wav");
        EXPECT_TRUE(clock.advanceUntil([this] { return !results.isEmpty(); }));
        QList<int> scores;
        for (const QString &score : results.value(0).section('\n', 2, 2).split(' '))
            scores.append(score.toInt());
        return scores;
    }

    MovedClock clock;
    const QTemporaryDir folder;
    SpokenVoice voice;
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
    Learner learner;
    const QList<int> right = learner.say(Expected, Expected);
    EXPECT_EQ(right.size(), 10);
    EXPECT_GT(mean(right), 75);
    EXPECT_LT(mean(learner.say("My father bought a new car last week.", Expected)), 35) << "another sentence";
    EXPECT_EQ(learner.say("", "every zibblewock "), QList<int>({0, 0})) << "silence";
    // a word that no dictionary has gets the same each time, and "doesnt" is one that it has
    const QString strangeWords = "My friend Zibblewock doesn't care.";
    const QList<int> strange = learner.say(strangeWords, "My friend Zibblewock doesnt care.");
    EXPECT_EQ(strange.value(2), 50);
    EXPECT_GT(mean(strange), 60);
    const QList<int> shortened = learner.say("We'll go home, but I'd rather stay.", "Well go home but Id rather stay");
    EXPECT_GT(std::min(shortened.value(0), shortened.value(4)), 60) << "it is sent without apostrophes";
    EXPECT_EQ(learner.say(Expected, QString(60'000, 'a')).size(), 1) << "nobody says it, and nobody waits for it";
}
