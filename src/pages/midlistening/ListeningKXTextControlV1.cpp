/*
 * Takes one sentence from its first hearing through reading and repeating to the point where the
 * learner may go on. Outside the Segment view, playing leads to hear(), and soundEnded() then
 * opens the next choices; parts are repeated through the repeater, whose stop comes back to
 * repeaterStopped(). Sound and repeater are shared with the page's other sentences, so stop()
 * belongs before the start of another one.
 */
#include "pages/midlistening/ListeningKXTextControlV1.h"

#include "media/DefaultEffectEnum.h"
#include "media/EffectPlayer.h"

namespace midlistening
{

namespace
{

constexpr int INT_DELAY = 20;
constexpr double LineSpeed = 1.5; ///< the line is ahead of the speaker
constexpr int PauseRestMs = 200;

} // namespace

ListeningKXTextControlV1::ListeningKXTextControlV1(
    const StudyLine &line, PageSound &sound, SegmentRepeater &repeater, QObject *page)
    : QObject(page)
    , line(line)
    , m_sound(sound)
    , m_repeater(repeater)
{
    connect(&repeater, &SegmentRepeater::playStop, this, &ListeningKXTextControlV1::repeaterStopped);
    connect(&repeater, &SegmentRepeater::playingChanged, this, &ListeningKXTextControlV1::changed);
}

void ListeningKXTextControlV1::start()
{
    m_canPause = true;
    hear();
}

void ListeningKXTextControlV1::stop()
{
    // Drops the running line and a pending release of the pause button, which could otherwise
    // change the flags after the sentence is left.
    m_turn.next();
    m_sound.stop();
    m_repeater.stop();
    if (m_view == Segment)
        m_view = Line;
    m_canPause = false;
    Q_EMIT changed();
}

void ListeningKXTextControlV1::setSpecialBlank(bool areBlank)
{
    m_isSpecialBlank = areBlank;
    Q_EMIT changed();
}

/// From its start, and the line with it.
void ListeningKXTextControlV1::hear()
{
    m_progress = 0;
    m_turn.next();
    if (m_view == Line)
        runLine();
    m_sound.playLine({}, line.start, line.end, [this] { soundEnded(); });
    Q_EMIT progressChanged();
    Q_EMIT changed();
}

void ListeningKXTextControlV1::runLine()
{
    // A span of 3000 gives 20 * 1.5 / 3000 = 0.01 for each tick, so the line is full after about
    // 2000. An empty span fills it at the first tick instead of dividing by zero.
    const double step = line.end > line.start ? INT_DELAY * LineSpeed / (line.end - line.start) : 1;
    m_turn.every(INT_DELAY, [this, step] {
        m_progress = std::min(1.0, m_progress + step);
        Q_EMIT progressChanged();
        if (!isLineDone())
            return;
        m_turn.next();
        m_canPause = false;
        Q_EMIT changed();
    });
}

void ListeningKXTextControlV1::soundEnded()
{
    m_turn.next();
    m_progress = 1;
    m_canPause = false;
    allow(true);
    Q_EMIT progressChanged();
    Q_EMIT changed();
}

/// Who has only heard the sentence has to choose how he hears it again.
void ListeningKXTextControlV1::allow(bool isHeard)
{
    // This needs the old m_canChoose, so that is set last. The first hearing in the Line view
    // opens the choice but leaves m_canGoOn alone; a hearing in English or Korean sets it.
    if (m_view != Line || m_canChoose)
        m_canGoOn = isHeard;
    m_canChoose = isHeard;
}

void ListeningKXTextControlV1::replay()
{
    click();
    if (m_view == Segment) {
        m_repeater.play();
        return;
    }
    allow(false);
    start();
}

void ListeningKXTextControlV1::pause()
{
    if (!m_canPause)
        return;
    click();
    if (m_view == Segment) {
        m_repeater.pause();
        return;
    }
    m_canPause = false;
    // Has to come before later(), or it would drop the release of the button as well. The line
    // halts here and runs on from m_progress when the sound resumes.
    m_turn.next();
    m_turn.later(PauseRestMs, [this] {
        m_canPause = true;
        Q_EMIT changed();
    });
    if (!m_sound.isPaused()) {
        m_sound.pause();
    } else {
        m_sound.resume();
        if (m_view == Line)
            runLine();
    }
    Q_EMIT changed();
}

void ListeningKXTextControlV1::showText(View view)
{
    click();
    m_repeater.stop();
    m_view = view;
    hear();
}

void ListeningKXTextControlV1::repeatSegment()
{
    click();
    if (!std::exchange(m_wasRepeated, true))
        Q_EMIT rePeatStudy();
    m_turn.next();
    m_sound.stop();
    m_view = Segment;
    m_canPause = true;
    m_repeater.initView(line.start, line.end);
    Q_EMIT changed();
}

void ListeningKXTextControlV1::repeaterStopped()
{
    // The shared repeater signals to the other sentences, too; the view tells whether this one is
    // meant.
    if (m_view != Segment)
        return;
    m_canGoOn = true;
    Q_EMIT changed();
}

void ListeningKXTextControlV1::toggleBookmark()
{
    click();
    line.text->isBookmark = !line.text->isBookmark;
    Q_EMIT changed();
}

} // namespace midlistening
