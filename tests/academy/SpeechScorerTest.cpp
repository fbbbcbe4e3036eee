#include "academy/SpokenVoice.h"
#include "media/WaveWriter.h"
#include "support/MovedClock.h"

#include <gtest/gtest.h>

#include <numeric>
#include <random>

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

TEST(SpeechScorer, HearsShortWordsAlsoOfChildrenButNotSomewhereInASentence)
{
    const QTemporaryDir folder;
    SpeechScorer scorer;
    const auto scoreOf = [&](const Recording &said, const QString &word, double height = 1) {
        constexpr std::size_t Second = 44100;
        std::vector<float> samples(Second);
        for (double at = 0; at < double(said.samples().size()); at += height)
            samples.push_back(said.samples()[std::size_t(at)]);
        samples.resize(samples.size() + 2 * Second);
        std::minstd_rand random;
        std::normal_distribution<float> microphone(0.05F, 0.002F); // its offset and its noise
        for (float &sample : samples)
            sample += microphone(random);
        QFile file(folder.filePath("said.wav"));
        file.open(QIODevice::WriteOnly);
        file.write(WaveWriter::toWave(samples));
        file.close();
        return scorer.score(file.fileName(), {word}).value(0);
    };
    const QList<Recording> said =
        Speaker::speak({"heart", "bone", "winter", "water", "My sister put the books into a large wooden box."});
    for (const auto &[word, recording] : {std::pair("heart", said.at(0)), std::pair("bone", said.at(1))}) {
        EXPECT_GE(scoreOf(recording, word), 50) << word;
        EXPECT_GE(scoreOf(recording, word, 1.2), 50) << word << " in a child's voice";
        EXPECT_LT(scoreOf(said.last(), word), 50) << word << " isn't said";
    }
    for (const Recording &next : {said.at(2), said.at(3)}) {
        Recording twice = said.at(2);
        twice.mix(next, twice.length());
        EXPECT_GE(scoreOf(twice, "winter"), 50) << "said again, or something like it";
    }
}
