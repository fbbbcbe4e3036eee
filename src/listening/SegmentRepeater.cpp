/*
 * Turns a sound file into wave bytes, draws a stretch of it as a path and plays that stretch or a
 * marked part of it. play does nothing until load has led to readyChanged; initView before that
 * only keeps the times. press, move and release turn pixels into a part, which soundEnded starts
 * again for as long as m_isRepeating holds. All sounding goes through hear, which calls stop
 * first, so playStop is raised between repeats, too.
 */
#include "listening/SegmentRepeater.h"

#include "foundation/Const.h"
#include "records/LearningManager.h"

#include <QtEndian>

#include <algorithm>
#include <limits>

namespace
{

constexpr int CALC_RANGE = 200; ///< samples to a point of the wave
constexpr int INT_DELAY = 10;
constexpr double ShortestMs = 50;

} // namespace

void SegmentRepeater::load(const QString &localMP3Path)
{
    unload();
    if (Const::machineEnum == MachineEnums::MOBILE || localMP3Path.isEmpty())
        return;
    if (ComingFiles::instance().isComing(localMP3Path)) {
        m_wait = std::make_unique<ComingFiles::Wait>(localMP3Path, [this, localMP3Path] { load(localMP3Path); });
        return;
    }
    m_sound.player().setFilePath(localMP3Path);
    auto &waves = LearningManager::current()->currentContents()->lhmWaveByte;
    m_resampler = std::make_unique<Mp3Resampler>(waves);
    m_resampler->listen(Mp3Resampler::RESAMPLE_FINISH, this, [this, localMP3Path, &waves](Event &) {
        m_waveBytes = waves.get(localMP3Path);
        Q_EMIT readyChanged();
    });
    m_resampler->start(localMP3Path);
}

void SegmentRepeater::unload()
{
    stop();
    m_wait.reset();
    m_resampler.reset();
    m_waveBytes.clear();
    m_wave.clear();
    Q_EMIT waveChanged();
    Q_EMIT readyChanged();
}

void SegmentRepeater::initView(double startTime, double endTime)
{
    m_startTime = startTime;
    m_endTime = endTime;
    m_needsHint = endTime > startTime;
    play();
}

void SegmentRepeater::play()
{
    if (!isReady())
        return;
    m_isRepeating = false;
    drawWave();
    if (m_endTime <= m_startTime) { // a title that nobody says
        // drawWave has left the wave empty here, so press ignores the pointer.
        mark(0, 0);
        Q_EMIT playStop();
        return;
    }
    m_segStartX = 0;
    m_segEndX = CANVAS_WIDTH;
    m_segStartPosition = m_startTime;
    m_segEndPosition = m_endTime;
    hear(m_startTime);
}

/// Each point is the highest of its samples. The curve bends at the points and runs through the middles between them.
void SegmentRepeater::drawWave()
{
    const auto byteAt = [this](double ms) {
        return std::min(qsizetype(ms * Mp3Resampler::BytesPerMs), m_waveBytes.size());
    };
    // Samples have two bytes, so the start is rounded down to an even byte; 4801 becomes 4800.
    const qsizetype first = byteAt(m_startTime) / 2 * 2;
    // A rest of fewer than CALC_RANGE samples is dropped, so pointAt never reads past the bytes.
    const qsizetype count = (byteAt(m_endTime) - first) / 2 / CALC_RANGE;
    const auto pointAt = [&](qsizetype number) {
        const char *samples = m_waveBytes.constData() + first + 2 * number * CALC_RANGE;
        qint16 highest = std::numeric_limits<qint16>::min();
        for (int i = 0; i < CALC_RANGE; ++i)
            highest = std::max(highest, qFromLittleEndian<qint16>(samples + 2 * i));
        constexpr double Middle = CANVAS_HEIGHT / 2.0;
        // A highest sample of 0 gives a y of 35, and 32767 gives 70. With 5 points, x is 0, 200,
        // 400, 600 and 800. The divisor needs a count above 1.
        return QPointF(double(number) * CANVAS_WIDTH / double(count - 1),
            Middle + Middle * highest / std::numeric_limits<qint16>::max());
    };
    m_wave.clear();
    if (count > 1) {
        m_wave.moveTo(pointAt(0));
        QPointF bend = pointAt(1);
        for (qsizetype next = 2; next < count; ++next) {
            const QPointF point = pointAt(next);
            // With 4 points the first curve ends midway between points 1 and 2, and the second at
            // point 3, so the wave reaches its last point.
            m_wave.quadTo(bend, next == count - 1 ? point : (bend + point) / 2);
            bend = point;
        }
        if (count == 2)
            m_wave.lineTo(bend);
    }
    Q_EMIT waveChanged();
}

void SegmentRepeater::hear(double from)
{
    stop();
    m_isSounding = true;
    m_sound.play({}, from, m_segEndPosition, [this] { soundEnded(); });
    m_turn.every(INT_DELAY, [this] { showProgress(); });
    Q_EMIT playingChanged();
}

void SegmentRepeater::soundEnded()
{
    if (m_isRepeating && !m_sound.isMissing())
        hear(m_segStartPosition);
    else
        stop();
}

void SegmentRepeater::stop()
{
    m_turn.next();
    m_sound.stop();
    m_isPaused = false;
    // playStop is raised once for each sounding; a stop when nothing sounds stays silent.
    if (!std::exchange(m_isSounding, false))
        return;
    Q_EMIT playingChanged();
    Q_EMIT playStop();
}

bool SegmentRepeater::pause()
{
    if (!m_isSounding)
        return false;
    if (m_isPaused) {
        hear(m_pausePosition);
        return true;
    }
    // The sound is stopped, not paused, so the position is read before that, and hear starts there
    // again. m_isSounding stays true, so a later stop still raises playStop.
    m_pausePosition = std::max(m_segStartPosition, m_sound.player().position());
    m_isPaused = true;
    m_turn.next();
    m_sound.stop();
    Q_EMIT playingChanged();
    return true;
}

void SegmentRepeater::repeatClear()
{
    // The sound runs on without a break; at the new end soundEnded finds no repeat and stops.
    m_isRepeating = false;
    m_segEndPosition = m_endTime;
    m_sound.player().setEndPosition(m_endTime);
}

void SegmentRepeater::showProgress()
{
    const double position = m_sound.player().position();
    if (position >= m_segStartPosition)
        mark(m_segStartX, (position - m_segStartPosition) / (m_endTime - m_startTime) * CANVAS_WIDTH);
}

void SegmentRepeater::mark(double start, double width)
{
    m_markStart = start;
    m_markWidth = std::min<double>(width, CANVAS_WIDTH);
    Q_EMIT markChanged();
}

double SegmentRepeater::timeAt(double x) const
{
    return m_startTime + (m_endTime - m_startTime) * x / CANVAS_WIDTH;
}

void SegmentRepeater::press(double x)
{
    if (m_wave.isEmpty())
        return;
    m_isMouseDown = true;
    m_isMouseMove = false;
    stop();
    m_formerStartX = std::exchange(m_segStartX, x);
    mark(x, 0);
}

void SegmentRepeater::move(double x)
{
    if (!m_isMouseDown || (!m_isMouseMove && x == m_segStartX))
        return;
    m_isMouseMove = true;
    m_segEndX = std::clamp<double>(x, 0, CANVAS_WIDTH);
    mark(std::min(m_segStartX, m_segEndX), std::abs(m_segEndX - m_segStartX));
}

/// A press without a way moves that end of the part which is nearer to it in time: behind its end the end, else the
/// start.
void SegmentRepeater::release()
{
    if (!std::exchange(m_isMouseDown, false))
        return;
    // With a part from 200 to 400, a press at 500 makes it 200 to 500, and one at 300 makes it 300
    // to 400.
    if (!m_isMouseMove && m_segStartX > m_segEndX)
        m_segEndX = std::exchange(m_segStartX, m_formerStartX);
    if (m_segStartX > m_segEndX)
        std::swap(m_segStartX, m_segEndX);
    m_needsHint = false;
    // The change of needsHint is announced by this signal, too.
    Q_EMIT waveChanged();
    m_isRepeating = true;
    m_segStartPosition = timeAt(m_segStartX);
    m_segEndPosition = timeAt(m_segEndX);
    // In a stretch of 4000 ms, a part under 10 pixels isn't played.
    if (m_segEndPosition - m_segStartPosition >= ShortestMs)
        hear(m_segStartPosition);
}
