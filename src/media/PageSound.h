#pragma once

#include "media/SoundPlayer.h"

/// What a page plays its sounds through: it plays a stretch and goes on when that has ended, is missing or cannot be
/// played. The player itself is there for all else: speed, pause, position.
class PageSound : public QObject
{
public:
    using Then = std::function<void()>;

    PageSound();

    SoundPlayer &player() { return m_player; }

    /// An empty path keeps the file; times are in milliseconds, an end of -1 is the end of the file. `then` is called
    /// once, never within this call, and not at all when `stop` or the next `play` comes first.
    void play(const QString &path, double start, double end, Then then);
    void play(const QString &path, Then then) { play(path, 0, -1, std::move(then)); }
    void stop();

private:
    void goOn();
    void goOnLater();

    SoundPlayer m_player;
    Then m_then;
    Clock::Timer m_timer = 0;
};
