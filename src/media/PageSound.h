#pragma once

#include "media/SoundPlayer.h"

/// What a page plays its sounds through: it plays a stretch and goes on when that has ended, is missing or cannot be
/// played. The player itself is there for all else: speed, position.
class PageSound : public QObject
{
public:
    using Then = std::function<void()>;

    PageSound();

    SoundPlayer &player() { return m_player; }
    const SoundPlayer &player() const { return m_player; }

    /// An empty path keeps the file; times are in milliseconds, an end of -1 is the end of the file. `then` is called
    /// once, never within this call, and not at all when `stop` or the next `play` comes first.
    void play(const QString &path, double start, double end, Then then);
    void play(const QString &path, Then then) { play(path, 0, -1, std::move(then)); }
    /// The same for a line that the learner follows: where it can't be heard, its time passes all the same, also behind
    /// the end of a file that is too short. Without usable times it is silent for a second.
    void playLine(const QString &path, double start, double end, Then then);
    void stop();

    /// Whatever is under way waits: a sound, also one that still loads, or a line that can't be heard.
    void pause();
    void resume();
    bool isPaused() const { return m_isPaused; }

    /// Whether there was nothing to hear; `then` may ask.
    bool isMissing() const { return m_isMissing; }

private:
    void prepare(double start, double end, double silence, Then then);
    void begin(const QString &path);
    void halt();
    void goOn();
    void missing();
    void waitSilently();

    SoundPlayer m_player;
    Then m_then;
    double m_start = 0, m_end = -1; ///< of what is still to come
    bool m_isPaused = false;
    bool m_isMissing = false;
    double m_silence = 0; ///< how long a missing sound still lasts
    qint64 m_silentSince = 0;
    Clock::Timer m_timer = 0;
};
