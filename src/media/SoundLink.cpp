#include "media/SoundLink.h"

#include <QCoreApplication>

namespace
{

/// Another one each time, or the server would bring back the volume and the device of an earlier run.
QByteArray nameOfRun()
{
    return QCoreApplication::applicationName().toUtf8() + ':' + QByteArray::number(QCoreApplication::applicationPid());
}

} // namespace

SoundLink::SoundLink()
    : m_loop(pa_mainloop_new())
    , m_context(pa_context_new(pa_mainloop_get_api(m_loop), nameOfRun()))
{
    pa_context_connect(m_context, nullptr, PA_CONTEXT_NOFLAGS, nullptr);
}

SoundLink::~SoundLink()
{
    pa_context_disconnect(m_context);
    pa_context_unref(m_context);
    pa_mainloop_free(m_loop);
}

bool SoundLink::work(int ms)
{
    const auto isGood = [this] { return PA_CONTEXT_IS_GOOD(pa_context_get_state(m_context)); };
    for (int handled = 1; isGood() && handled > 0; ms = 0) {
        if (pa_mainloop_prepare(m_loop, ms * 1000) < 0 || pa_mainloop_poll(m_loop) < 0)
            return false;
        handled = pa_mainloop_dispatch(m_loop);
    }
    return isGood();
}
