#pragma once

#include "foundation/Clock.h"

#include <QCoreApplication>
#include <QPointer>
#include <QThreadPool>

#include <memory>
#include <type_traits>

/// Does work that takes a while (a file to read, sound to decode) in another thread and hands its result to the owner
/// in this one. The call never comes before this returns, and not at all when the owner has gone. A pool of one thread
/// does one piece of work after the other.
template <typename Work, typename Result = std::invoke_result_t<Work>>
void inBackground(QObject *owner, Work work, std::type_identity_t<std::function<void(Result)>> call,
    QThreadPool &pool = *QThreadPool::globalInstance())
{
    // everything moves along, so that it also dies in this thread
    pool.start([owner = QPointer<QObject>(owner), work = std::move(work), call = std::move(call),
                   hold = std::make_shared<Clock::Hold>()]() mutable {
        QMetaObject::invokeMethod(
            QCoreApplication::instance(),
            [owner = std::move(owner), call = std::move(call), hold = std::move(hold), result = work()]() mutable {
                // out of what the pool's thread may be the last to let go of
                const auto held = std::move(hold);
                const auto kept = std::move(call);
                if (owner)
                    kept(result);
            },
            Qt::QueuedConnection);
    });
}
