/*
 * Takes a recording from the microphone to its score. `record` keeps the callback in `m_judged`,
 * `send` moves on to a queued request, and `replied` matches each reply with the oldest request
 * before `finish` hands the scores over. `next` drops recorder and queue together, so that no
 * reply meets an empty queue.
 */
#include "pages/speaking/Attempt.h"

#include "foundation/AppDirInfoExtend.h"
#include "foundation/Log2File.h"
#include "foundation/SafePath.h"
#include "media/DefaultEffectEnum.h"
#include "media/EffectPlayer.h"
#include "pages/speaking/Scoring.h"
#include "study/SpeechTrouble.h"

namespace speaking
{

Attempt::Attempt()
{
    m_target.listen(ANEWavRecorder::VU_METER, this, [this](CustomEvent &event) {
        // A level that arrives after the end must not undo the silence that `setJudged` has set.
        if (isRecording())
            setVoice(event.data.toInt());
    });
    for (const auto &type : {ANEWavRecorder::REQ_RECOGNIZE_SUCCESS, ANEWavRecorder::REQ_RECOGNIZE_FAIL})
        m_target.listen(type, this, [this](CustomEvent &event) { replied(event); });
}

void Attempt::next()
{
    turn.next();
    sound.stop();
    playback.stop();
    m_recorder.reset();
    m_requests.clear();
    setJudged({});
}

void Attempt::record(const Speech &speech, Judged judged)
{
    playEffect(DefaultEffectEnum::RECODING);
    if (!m_recorder)
        m_recorder = std::make_unique<ANEWavRecorder>(&m_target);
    m_speech = speech;
    m_path = AppDirInfoExtend::instance().tmp() + '/' + safeFileName(speech.name.join('_') + ".wav");
    if (m_recorder->start(m_path)) {
        setJudged(std::move(judged));
        return;
    }
    setJudged({});
    // Delayed even by 0 ms, so that the caller is never called back from within `record`.
    turn.later(0, [this, judged = std::move(judged)] { finish(judged, {}); });
}

void Attempt::submit()
{
    send(0);
}

void Attempt::timeIsUp()
{
    send(passMark());
}

void Attempt::send(int leastAverage)
{
    if (!isRecording())
        return;
    m_recorder->stop();
    // Queued before it is sent, because `replied` takes the front without a check.
    m_requests.push_back({m_speech.scoreCount, leastAverage, m_judged});
    m_recorder->req_recognize(
        recognitionServerHost(), recognitionServerPort(), m_speech.words, m_path, m_path.section('/', -1));
    setJudged({});
}

void Attempt::replied(const CustomEvent &event)
{
    const QString text = event.data.toString();
    Log2File::getInstance().logging(this, Log2File::INFO, "{0}\n{1}", event.type, text);
    // Taken out of the queue first, since the callback may call `next`, which clears it.
    const Request request = std::move(m_requests.front());
    m_requests.pop_front();
    showLoading();
    Scores scores;
    if (event.type == ANEWavRecorder::REQ_RECOGNIZE_SUCCESS.text)
        scores = scoresOf(text);
    if (scores && request.scoreCount > 0 && scores->size() != request.scoreCount)
        scores.reset();
    // `submit` passes 0, so a low score still counts there; after `timeIsUp` a score below the
    // pass mark becomes a failure.
    if (scores && averageOf(*scores) < request.leastAverage)
        scores.reset();
    finish(request.judged, scores);
}

void Attempt::finish(const Judged &judged, const Scores &scores)
{
    if (scores) {
        m_failures = 0;
        Q_EMIT understood();
    } else if (!countFailure()) {
        return;
    }
    judged(scores);
}

bool Attempt::countFailure()
{
    // `next` does not reset this count, so failures add up over several tries until a recording is
    // judged.
    if (++m_failures < MostFailedRecordings)
        return true;
    m_failures = 0;
    // Before the signal, or it would wipe out what a receiver starts in answer.
    next();
    Q_EMIT gaveUp();
    return false;
}

void Attempt::setJudged(Judged judged)
{
    m_judged = std::move(judged);
    setVoice(1);
    showLoading();
    Q_EMIT recordingChanged();
}

/// The learner waits only while nothing else is to be said.
void Attempt::showLoading()
{
    const bool isWaiting = !isRecording() && isJudging();
    if (isWaiting && !m_loading.isRunning())
        m_loading.loadingEndStart();
    else if (!isWaiting && m_loading.isRunning())
        m_loading.loadingEndStop();
}

void Attempt::setVoice(int voice)
{
    m_voice = voice;
    Q_EMIT voiceChanged();
}

} // namespace speaking
