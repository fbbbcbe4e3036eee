#pragma once

#include <QDateTime>
#include <QObject>

#include <functional>

/// The only clock of the application: what time it is, and calls that come later. No rule reads the time elsewhere.
/// Tests put a clock in its place that they move by hand.
class Clock
{
public:
    using Call = std::function<void()>;
    /// Names a call that is still to come; 0 names none.
    using Timer = quint64;

    /// How long the screen shows one picture.
    static constexpr int FrameMs = 16;

    static Clock &instance();
    /// Puts another clock in place; nullptr brings the real one back.
    static void replace(Clock *clock);
    static bool isReplaced();

    virtual ~Clock() = default;

    /// The local date and time.
    virtual QDateTime now() const = 0;
    /// Milliseconds that only ever grow.
    virtual qint64 milliseconds() const = 0;

    /// Calls once, or again and again. A call dies with its owner. What is due already comes at once, but never within
    /// this call.
    Timer later(int ms, QObject *owner, Call call) { return schedule(ms, false, owner, std::move(call)); }
    Timer every(int ms, QObject *owner, Call call) { return schedule(ms, true, owner, std::move(call)); }
    Timer everyFrame(QObject *owner, Call call) { return every(FrameMs, owner, std::move(call)); }
    /// Forgets a call and sets its name to 0.
    void cancel(Timer &timer);

    /// While one of these lives, something outside is being waited for (a reply, a download, a file) that takes real
    /// time: a clock that is moved by hand stands still meanwhile.
    class Hold
    {
    public:
        Hold() { ++s_count; }
        ~Hold() { --s_count; }
        Hold(const Hold &) = delete;
        Hold &operator=(const Hold &) = delete;
        static int count() { return s_count; }

    private:
        static int s_count;
    };

protected:
    virtual Timer schedule(int ms, bool repeats, QObject *owner, Call call) = 0;
    virtual void forget(Timer timer) = 0;
};
