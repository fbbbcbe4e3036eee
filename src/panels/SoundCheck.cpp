#include "panels/SoundCheck.h"

#include "foundation/Const.h"
#include "media/DefaultEffectEnum.h"
#include "media/EffectPlayer.h"
#include "media/SoundFile.h"
#include "media/SoundMixer.h"
#include "popups/NoticePopup.h"

namespace
{

constexpr int SamplesPerSec = 22'050;
constexpr int SamplesPerLevel = 4400;

void tellBusy(const QString &text)
{
    NoticePopup::opens(Popup::Owner::Application, EnumPopupMode::NOMAL_MODE, text);
}

} // namespace

SoundCheck::SoundCheck()
{
    m_soundmp3.playsOn = true;
    connect(&m_soundmp3, &SoundChannel::ended, this, &SoundCheck::follow);
    m_recorderDispatcher.listen(
        AudioRecorder::RECORD_DATA, this, [this](const CustomEvent &event) { hear(event.data.toDouble()); });
    m_recorderDispatcher.listen(AudioRecorder::PLAYRECORDED_COMPLETE, this, [this](const CustomEvent &) { follow(); });
}

void SoundCheck::open()
{
    m_recorder = std::make_unique<AudioRecorder>(SamplesPerSec, &m_recorderDispatcher);
    m_recorder->setGain(gain());
}

double SoundCheck::volume()
{
    return KXLearningToolConstant::speakerVolume() * 100;
}

void SoundCheck::setVolume(double volume)
{
    KXLearningToolConstant::setSpeakerVolume(volume / 100);
    SoundMixer::instance().setVolume(volume / 100);
    Q_EMIT changed();
}

double SoundCheck::gain()
{
    return KXLearningToolConstant::micVolume();
}

void SoundCheck::setGain(double gain)
{
    KXLearningToolConstant::setMicVolume(gain);
    if (m_recorder)
        m_recorder->setGain(gain);
    Q_EMIT changed();
}

void SoundCheck::play()
{
    m_soundmp3.play(SoundFile::open(":/sounds/soundcheck.mp3").read());
    follow();
}

void SoundCheck::pressPlay()
{
    click();
    if (isRecording())
        return tellBusy("녹음 중 입니다.");
    if (!isPlaying()) {
        if (m_recorder)
            m_recorder->stopRecorded();
        return play();
    }
    m_soundmp3.stop();
    follow();
}

void SoundCheck::pressRecord()
{
    click();
    if (isPlaying())
        return tellBusy("재생 중 입니다.");
    if (!m_recorder)
        return;
    if (isRecording()) {
        stopRecording();
        m_recorder->playRecorded();
        return follow();
    }
    open(); // with the microphone that is there now; and what it heard before no longer sounds
    m_recorder->record();
    follow();
}

void SoundCheck::stop()
{
    m_soundmp3.stop();
    if (m_recorder) {
        stopRecording();
        m_recorder->stopRecorded();
    }
    follow();
}

void SoundCheck::stopRecording()
{
    m_recorder->stop();
    setLevel(0);
}

void SoundCheck::follow()
{
    const bool isTrying = isPlaying() || isRecording() || (m_recorder && m_recorder->m_isPlaying);
    if (!isTrying)
        m_standstill.reset();
    else if (!m_standstill)
        m_standstill.emplace();
    Q_EMIT changed();
}

void SoundCheck::hear(double sample)
{
    if (++m_levelCounter <= SamplesPerLevel || sample <= 0.01)
        return;
    m_levelCounter = 0;
    setLevel(10 * sample);
}

void SoundCheck::setLevel(double level)
{
    m_level = level;
    Q_EMIT levelChanged();
}
