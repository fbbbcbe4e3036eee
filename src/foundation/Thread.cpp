#include "foundation/Thread.h"

#include "foundation/ThreadManager.h"

#include <stdexcept>

Thread::Thread(IRunnable *runnable, int priority)
    : m_runnable(runnable ? runnable : this)
    , m_priority(priority)
{
}

Thread::~Thread()
{
    stop();
}

void Thread::start()
{
    ThreadManager::getInstance().addThread(*this);
}

void Thread::stop()
{
    ThreadManager::getInstance().removeThread(*this);
}

Slice Thread::run()
{
    throw std::logic_error("NO_RUN");
}

bool Thread::isFirstRun(const IRunnable *runnable)
{
    return ThreadManager::getInstance().elapsed(runnable) == 0;
}
