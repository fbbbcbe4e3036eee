#pragma once

#include "media/ANEWavRecorder.h"
#include "media/PageSound.h"
#include "popups/SpeakLoading.h"
#include "study/Turn.h"

#include <deque>

namespace speaking
{

/// One try of the learner to say something, with all that belongs to it: delays, sounds, his recordings and what is
/// asked about them. All of it dies with `next`, which begins another try.
class Attempt : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("pages have one")
    Q_PROPERTY(bool isRecording READ isRecording NOTIFY recordingChanged FINAL)
    /// How loud the learner speaks, from 1 for silence to 13.
    Q_PROPERTY(int voice READ voice NOTIFY voiceChanged FINAL)
    /// Runs while he waits for a score.
    Q_PROPERTY(SpeakLoading *loading READ loading CONSTANT FINAL)

public:
    /// From 0 to 100 for each expected word; none when the recording could not be made or judged.
    using Scores = std::optional<QList<int>>;
    using Judged = std::function<void(const Scores &scores)>;

    struct Speech {
        QStringList name; ///< of the file, in parts
        QString words; ///< that the learner is expected to say
        int scoreCount = 0; ///< that a usable reply has; 0 = any
    };

    Attempt();

    Turn turn;
    PageSound sound;
    /// Of the learner's recordings. They have a player of their own, or one would be heard where a sound is missing.
    PageSound playback;

    void next();

    /// Records from now on, in place of what is being recorded. `judged` is called once, never within this call: after
    /// `submit`, or when there is nothing to record with. It is not called when the recording is replaced, nor for the
    /// third failure in a row; then the learner can't go on here.
    void record(const Speech &speech, Judged judged);
    /// Ends the recording and has it judged. The next one may begin meanwhile. Without a recording nothing happens.
    Q_INVOKABLE void submit();
    /// The same when his time is up. He may be slow, or not there at all: only what is well said has a score then.
    void timeIsUp();
    /// The file of the last recording. It is complete once it is submitted.
    const QString &recording() const { return m_path; }

    bool isRecording() const { return bool(m_judged); }
    /// Recordings wait for their scores.
    bool isJudging() const { return !m_requests.empty(); }
    int voice() const { return m_voice; }
    SpeakLoading *loading() { return &m_loading; }

Q_SIGNALS:
    void recordingChanged();
    void voiceChanged();
    /// A recording could be judged.
    void understood();
    /// Three in a row could not. The attempt is over.
    void gaveUp();

private:
    struct Request {
        int scoreCount;
        int leastAverage;
        Judged judged;
    };

    void send(int leastAverage);
    void replied(const CustomEvent &event);
    void finish(const Judged &judged, const Scores &scores);
    bool countFailure();
    void setJudged(Judged judged);
    void setVoice(int voice);
    void showLoading();

    EventDispatcher m_target;
    std::unique_ptr<ANEWavRecorder> m_recorder; ///< its requests go with it
    Speech m_speech;
    QString m_path;
    Judged m_judged; ///< while it records
    std::deque<Request> m_requests;
    SpeakLoading m_loading;
    int m_voice = 1;
    int m_failures = 0; ///< in a row
};

} // namespace speaking
