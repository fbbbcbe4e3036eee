#include "media/SoundPlayer.h"

#include "foundation/Const.h"
#include "foundation/Log2File.h"
#include "foundation/StringApi.h"
#include "media/SoundMixer.h"

#include <QFile>

namespace
{

constexpr int RepeatDelayMs = 1000;

} // namespace

SoundPlayer::SoundPlayer()
    : m_currentVolume(Const::speakerVolume())
{
}

void SoundPlayer::play(const QString &path, double start, double end)
{
    if (!path.isEmpty())
        setFilePath(path);
    if (start != 0)
        m_startPosition = start;
    if (end != -1)
        m_endPosition = end;
    if (!m_audioPlayer)
        makeAudioPlayer();
    if (isFileLoaded())
        return startPass();
    if (m_filePath.isEmpty())
        return;
    if (!m_ignoreFileExist && !m_isServerPlay) {
        if (ComingFiles::instance().isComing(m_filePath))
            return awaitFile();
        if (!QFile::exists(m_filePath))
            return fail();
    }
    m_audioPlayer->load(m_isServerPlay ? m_filePath : StringApi::getFileURL(m_filePath));
}

void SoundPlayer::awaitFile()
{
    m_wait = std::make_unique<ComingFiles::Wait>(m_filePath, [this] {
        const auto wait = std::move(m_wait);
        play();
    });
}

void SoundPlayer::stop(int count)
{
    if (count != 1)
        m_repeatCount = count;
    if (!isPlaying())
        return;
    m_audioPlayer->stop();
    if (m_repeatCount <= m_repeatCounter) {
        reset();
        dispatchEvent(Event(PLAY_COMPLETE));
    } else if (m_repeatTimer == 0) {
        m_repeatTimer = StudyClock::instance().later(RepeatDelayMs, this, [this] {
            m_repeatTimer = 0;
            ++m_repeatCounter;
            play();
        });
    }
}

void SoundPlayer::noReturnStop(int)
{
    if (!isPlaying())
        return;
    m_audioPlayer->stop();
    reset();
}

void SoundPlayer::pause()
{
    if (m_currentState == Pause)
        return play(m_filePath, m_startPosition, m_endPosition);
    if (m_repeatTimer != 0) {
        // between two passes: goes on with the next one
        StudyClock::instance().cancel(m_repeatTimer);
        ++m_repeatCounter;
    } else {
        m_startPosition = std::max(0.0, position());
    }
    if (m_audioPlayer)
        m_audioPlayer->stop();
    setState(Pause);
}

void SoundPlayer::setFilePath(const QString &path)
{
    m_filePath = path;
    m_wait.reset();
    if (m_audioPlayer)
        m_audioPlayer->unload();
    stop();
}

void SoundPlayer::setRepeatCount(int count)
{
    m_repeatCount = count;
    stop();
}

void SoundPlayer::setSpeed(bool speedControl)
{
    m_speedControl = speedControl;
    stop();
}

void SoundPlayer::setEndPosition(double position)
{
    m_endPosition = position;
    if (m_audioPlayer && m_passHasEnd)
        m_audioPlayer->setEnd(position);
}

void SoundPlayer::setPlaySpeed(double speed)
{
    m_playSpeed = speed;
    if (m_audioPlayer)
        m_audioPlayer->setPlaySpeed(speed);
}

void SoundPlayer::setCurrentVolume(double volume)
{
    m_currentVolume = volume;
    if (m_audioPlayer)
        m_audioPlayer->setVolume(volume);
}

void SoundPlayer::setState(const QString &state)
{
    if (m_currentState == state)
        return;
    m_currentState = state;
    Q_EMIT currentStateChanged();
}

void SoundPlayer::makeAudioPlayer()
{
    m_audioPlayer = std::make_unique<AudioPlayer>(&m_audioPlayerDispatcher, m_speedControl);
    m_audioPlayerDispatcher.listen(AudioPlayer::LOAD_COMPLETE, this, [this](Event &) { startPass(); });
    m_audioPlayerDispatcher.listen(AudioPlayer::LOAD_FAILED, this, [this](Event &) {
        Log2File::getInstance().error(this, QStringLiteral("No sound in ") + m_filePath);
        fail();
    });
    m_audioPlayerDispatcher.listen(AudioPlayer::PLAY_COMPLETE, this, [this](Event &) {
        if (m_hasSpeaker && !SoundMixer::instance().hasDevice()) {
            m_hasSpeaker = false;
            Log2File::getInstance().logging(this, Log2File::ERROR, QStringLiteral("스피커가 없음."));
        }
        if (!m_passHasEnd || m_endPosition >= m_audioPlayer->length())
            m_startPosition = 0;
        stop();
    });
}

void SoundPlayer::startPass()
{
    StudyClock::instance().cancel(m_repeatTimer);
    m_passHasEnd = m_endPosition != -1;
    m_audioPlayer->setPlaySpeed(m_playSpeed);
    m_audioPlayer->play(m_startPosition, m_endPosition);
    setState(Play);
}

/// Ends a request.
void SoundPlayer::reset()
{
    StudyClock::instance().cancel(m_repeatTimer);
    m_startPosition = 0;
    m_repeatCounter = 1;
    setState(Stop);
}

void SoundPlayer::fail()
{
    noReturnStop();
    dispatchEvent(Event(SOUND_NO_EXIST));
}
