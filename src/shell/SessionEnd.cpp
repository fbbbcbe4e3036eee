#include "shell/SessionEnd.h"

#include "foundation/Clock.h"

#include <QEventLoop>
#include <QGuiApplication>
#include <QSocketNotifier>

#include <csignal>
#include <sys/eventfd.h>
#include <unistd.h>

namespace
{

/// A signal may come in the middle of anything, and is told in the event loop.
const int s_signals = eventfd(0, EFD_CLOEXEC | EFD_NONBLOCK);
/// After so long the system ends the application even if it hangs; 0 = never, where the clock is moved by hand.
unsigned s_mostSeconds = 0;

void takeSignal(int)
{
    alarm(s_mostSeconds);
    eventfd_write(s_signals, 1);
}

} // namespace

SessionEnd::SessionEnd()
{
    s_mostSeconds = Clock::isReplaced() ? 0 : 10;
    connect(qApp, &QGuiApplication::commitDataRequest, this, [this] {
        alarm(s_mostSeconds);
        Q_EMIT came();
        QEventLoop().exec(); // until the application ends; then the session goes on
    });

    auto *signals = new QSocketNotifier(s_signals, QSocketNotifier::Read, this);
    connect(signals, &QSocketNotifier::activated, this, [this] {
        eventfd_t count;
        eventfd_read(s_signals, &count);
        Q_EMIT came();
    });
    struct sigaction action = {};
    action.sa_handler = takeSignal;
    action.sa_flags = SA_RESTART | SA_RESETHAND; // the same one again ends the application at once
    for (const int signal : {SIGTERM, SIGHUP}) {
        struct sigaction former = {};
        sigaction(signal, &action, &former);
        if (former.sa_handler == SIG_IGN) // as nohup has it
            sigaction(signal, &former, nullptr);
    }
}
