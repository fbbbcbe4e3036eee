/*
 * Builds the texts of a clock and a timer from format strings and renews both on one shared beat.
 * After construction a quick poll waits for the moment to begin; startTic() then replaces it with
 * a steady beat, which counts the time and redraws. The texts are kept between beats, so a changed
 * format shows from the next redraw.
 */
#include "study/VariableTimer.h"

#include "foundation/StudyClock.h"

namespace
{

constexpr int PollMs = 50;

void fill(QString &text, const QString &placeholder, const QString &value)
{
    const auto at = text.indexOf(placeholder);
    if (at >= 0)
        text.replace(at, placeholder.size(), value);
}

QString twoDigits(int number)
{
    return QString::number(number).rightJustified(2, '0');
}

} // namespace

VariableTimer::VariableTimer(QObject *parent)
    : QObject(parent)
    , m_notedSecond(Clock::instance().now().toSecsSinceEpoch())
    , m_tick(Clock::instance().every(PollMs, this, [this] { poll(); }))
{
    for (int digit = 0; digit <= 9; ++digit)
        digitImageName.append(QStringLiteral("digtalnumber%1.png").arg(digit));
}

void VariableTimer::poll()
{
    // With a clock, this waits until the second differs from the one at construction, so that the
    // beats fall close to a full second.
    if (!useClock || Clock::instance().now().toSecsSinceEpoch() != m_notedSecond)
        startTic();
}

void VariableTimer::startTic(int seconds)
{
    m_interval = seconds;
    m_isPaused = false;
    redraw();
    beat();
}

void VariableTimer::timerPause()
{
    m_isPaused = !m_isPaused;
    if (m_isPaused)
        Clock::instance().cancel(m_tick);
    else
        beat();
}

void VariableTimer::beat()
{
    Clock::instance().cancel(m_tick);
    m_tick = Clock::instance().every(m_interval * 1000, this, [this] { tick(); });
}

void VariableTimer::tick()
{
    if (useTimer && !StudyClock::instance().isStanding())
        time = countDown ? qMax(time - 1, 0) : time + 1;
    redraw();
}

void VariableTimer::redraw()
{
    m_clockText = useClock ? clock() : QString();
    m_timerText = useTimer && timerFormat.contains("SS") ? timer() : QString();
    Q_EMIT redrawn();
}

QStringList VariableTimer::timerImages() const
{
    QStringList files;
    // A colon has the digit value -1, which is outside the list, so value() falls back to the
    // splitter image.
    for (const QChar character : useTimerImage ? m_timerText : QString())
        files.append(imagePath + '/' + digitImageName.value(character.digitValue(), timerSpliterImage));
    return files;
}

QString VariableTimer::clock() const
{
    static const QStringList weekTextName{"일", "월", "화", "수", "목", "금", "토"};
    const QDateTime now = Clock::instance().now();
    const int hour = now.time().hour();
    QString text = clockFormat;
    fill(text, "YYYY", now.toString("yyyy"));
    fill(text, "MM", now.toString("MM"));
    fill(text, "DD", now.toString("dd"));
    // Midnight is shown as 24, so 0:05 reads 24:05.
    fill(text, "H", QString::number(hour == 0 ? 24 : hour));
    fill(text, "NN", now.toString("mm"));
    fill(text, "SS", now.toString("ss"));
    fill(text, "A", hour < 12 ? "오전" : "오후");
    // Qt counts Monday as 1 and Sunday as 7; 7 % 7 is 0, where the list has Sunday.
    fill(text, "E", weekTextName.at(now.date().dayOfWeek() % 7) + "요일");
    return text;
}

QString VariableTimer::timer() const
{
    QString text = timerFormat;
    int rest = time;
    // Each unit takes what the larger ones in the format have left: 3725 seconds give 01:02:05
    // with H:NN:SS, but 62:05 with NN:SS.
    for (const auto &[placeholder, seconds] : {std::pair("H", 3600), std::pair("NN", 60), std::pair("SS", 1)}) {
        if (!text.contains(placeholder))
            continue;
        fill(text, placeholder, twoDigits(rest / seconds));
        rest %= seconds;
    }
    return text;
}
