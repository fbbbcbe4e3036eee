#include "media/SoundMixer.h"

#include "foundation/StudyClock.h"
#include "media/SilentOutput.h"
#include "media/SoundChannel.h"
#include "media/SoundDevice.h"

#include <QCoreApplication>
#include <QPointer>

#include <algorithm>

namespace
{

/// An output that has nothing to play is kept open this long, because opening takes time: a sentence that follows a
/// while of thinking would begin late.
constexpr int RestMs = 60'000;
/// How long silence takes the place of a device that was lost. Then the next sound tries it again, and all that plays
/// waits for it: where that took as long in vain, the next try comes later.
constexpr int SilenceMs = 5'000;
constexpr int LongSilenceMs = 30'000;

} // namespace

SoundMixer &SoundMixer::instance()
{
    // never destroyed: channels that die at the very end still come here
    static SoundMixer *mixer = [] {
        qAddPostRoutine([] { instance().m_output.reset(); });
        return new SoundMixer;
    }();
    return *mixer;
}

SoundMixer::SoundMixer()
    : m_isStudyStanding(StudyClock::instance().isStanding())
{
    connect(&StudyClock::instance(), &StudyClock::standingChanged, this, [this] {
        if (m_output)
            m_output->catchUp();
        {
            const QMutexLocker lock(&m_lock);
            m_isStudyStanding = StudyClock::instance().isStanding();
        }
        expectEnd();
    });
}

double SoundMixer::volume() const
{
    const QMutexLocker lock(&m_lock);
    return m_volume;
}

void SoundMixer::setVolume(double volume)
{
    const QMutexLocker lock(&m_lock);
    m_volume = std::clamp(volume, 0.0, 1.0);
}

void SoundMixer::prepare()
{
    openOutput();
    expectEnd();
}

void SoundMixer::awaitDevice(int ms) const
{
    if (m_output)
        m_output->awaitOpen(ms);
}

void SoundMixer::begin(SoundChannel *channel, Voice voice)
{
    openOutput();
    const QString waveFile = playedSoundSetting();
    auto entry = std::make_shared<PlayedSound>(PlayedSound{voice.name(), voice.position()});
    if (m_journal)
        m_journal->m_sounds.append(entry);
    {
        const QMutexLocker lock(&m_lock);
        if (!waveFile.isEmpty() && !m_waveFile)
            m_waveFile = std::make_unique<WaveFile>(waveFile);
        m_sounding.push_back({channel, channel->playsOn, std::move(voice), std::move(entry)});
    }
    expectEnd();
}

void SoundMixer::end(const SoundChannel *channel, SoundEnd why)
{
    if (m_output)
        m_output->catchUp();
    if (take(channel, why))
        expectEnd();
}

void SoundMixer::change(const SoundChannel *channel, const std::function<void(Voice &)> &change)
{
    if (m_output)
        m_output->catchUp();
    {
        const QMutexLocker lock(&m_lock);
        const auto sounding = find(channel);
        if (sounding == m_sounding.end())
            return;
        change(sounding->voice);
    }
    expectEnd();
}

double SoundMixer::position(const SoundChannel *channel)
{
    if (m_output)
        m_output->catchUp();
    const QMutexLocker lock(&m_lock);
    const auto sounding = find(channel);
    return sounding == m_sounding.end() ? -1 : sounding->voice.position(unheard(*sounding));
}

void SoundMixer::openOutput()
{
    Clock::instance().cancel(m_restTimer);
    if (m_output)
        m_output->catchUp();
    if (!m_output || (m_silentUntil && Clock::instance().milliseconds() >= *m_silentUntil))
        useOutput(!Clock::isReplaced()); // a device keeps its own time
}

void SoundMixer::useOutput(bool isDevice)
{
    const auto render = [this](qint64 count, Frame *out, qint64 unheard) { this->render(count, out, unheard); };
    m_output.reset();
    m_silentUntil.reset();
    const qint64 opened = Clock::instance().milliseconds();
    if (isDevice)
        m_output = std::make_unique<SoundDevice>(render);
    else
        m_output = std::make_unique<SilentOutput>(render);
    connect(m_output.get(), &SoundOutput::lost, this, [this, opened, lost = m_output.get()] {
        if (m_output.get() != lost)
            return;
        const qint64 now = Clock::instance().milliseconds();
        const bool hangs = m_deviceMissing.exchange(true) && now - opened >= SilenceMs;
        useOutput(false);
        m_silentUntil = now + (hangs ? LongSilenceMs : SilenceMs);
        expectEnd();
    });
}

void SoundMixer::expectEnd()
{
    qint64 next = -1;
    bool isSilent = true;
    {
        const QMutexLocker lock(&m_lock);
        isSilent = m_sounding.empty();
        for (const Sounding &sounding : m_sounding) {
            if (isStanding(sounding))
                continue;
            const qint64 remaining = sounding.voice.remaining();
            next = next < 0 ? remaining : std::min(next, remaining);
        }
    }
    if (m_output)
        m_output->expectEnd(next);
    if (isSilent && m_restTimer == 0) {
        m_restTimer = Clock::instance().later(RestMs, this, [this] {
            m_restTimer = 0;
            m_output.reset();
        });
    }
}

void SoundMixer::tellEnds()
{
    QList<QPointer<SoundChannel>> ended;
    {
        const QMutexLocker lock(&m_lock);
        m_endsPosted = false;
        for (const Sounding &sounding : m_sounding) {
            if (isHeard(sounding))
                ended.append(sounding.channel);
        }
    }
    for (const auto &channel : ended) {
        // who heard of one end may have stopped or replaced the next sound
        if (channel && take(channel, SoundEnd::SoundOver))
            Q_EMIT channel->ended();
    }
    expectEnd();
}

bool SoundMixer::take(const SoundChannel *channel, SoundEnd why)
{
    std::optional<Sounding> taken; // its decoder dies outside the lock
    {
        const QMutexLocker lock(&m_lock);
        const auto sounding = find(channel);
        if (sounding == m_sounding.end() || (why == SoundEnd::SoundOver && !isHeard(*sounding)))
            return false;
        taken = std::move(*sounding);
        m_sounding.erase(sounding);
        taken->entry->to = taken->voice.position(unheard(*taken));
    }
    taken->entry->end = why == SoundEnd::SoundOver && !taken->voice.endsWithSound() ? SoundEnd::RangeOver : why;
    return true;
}

void SoundMixer::render(qint64 count, Frame *out, qint64 unheard)
{
    const QMutexLocker lock(&m_lock);
    if (out)
        m_deviceMissing = false;
    std::vector<Frame> kept;
    if (!out && m_waveFile && !m_sounding.empty()) {
        kept.resize(count);
        out = kept.data();
    }
    for (Sounding &sounding : m_sounding) {
        if (isStanding(sounding))
            continue;
        const qint64 lasted = sounding.voice.advance(count, out);
        if (!sounding.over && sounding.voice.isOver())
            sounding.over = m_rendered + lasted;
    }
    m_rendered += count;
    m_heard = m_rendered - unheard;
    if (out) {
        for (Frame &frame : std::span(out, count))
            frame = {frame.left * float(m_volume), frame.right * float(m_volume)};
        if (m_waveFile && !m_sounding.empty())
            m_waveFile->append({out, size_t(count)});
    }
    if (!m_endsPosted
        && std::any_of(m_sounding.begin(), m_sounding.end(), [this](auto &one) { return isHeard(one); })) {
        m_endsPosted = true;
        QMetaObject::invokeMethod(
            this, [this] { tellEnds(); }, Qt::QueuedConnection);
    }
}

std::vector<SoundMixer::Sounding>::iterator SoundMixer::find(const SoundChannel *channel)
{
    return std::find_if(
        m_sounding.begin(), m_sounding.end(), [=](const Sounding &sounding) { return sounding.channel == channel; });
}

/// Frames of this sound that were rendered and are still to be heard.
qint64 SoundMixer::unheard(const Sounding &sounding) const
{
    return std::max<qint64>(0, sounding.over.value_or(m_rendered) - m_heard);
}

SoundJournal::SoundJournal()
{
    SoundMixer::instance().m_journal = this;
}

SoundJournal::~SoundJournal()
{
    SoundMixer::instance().m_journal = nullptr;
}

QList<PlayedSound> SoundJournal::sounds() const
{
    QList<PlayedSound> sounds;
    for (const auto &sound : m_sounds)
        sounds.append(*sound);
    return sounds;
}
