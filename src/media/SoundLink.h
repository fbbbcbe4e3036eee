#pragma once

#include <pulse/pulseaudio.h>

/// A link to the desktop's sound server for one thread. It works only as long as it is told to: the toolkit's own waits
/// for a server that doesn't answer, and no longer looks for one that was away for some seconds.
class SoundLink
{
public:
    SoundLink();
    ~SoundLink();
    SoundLink(const SoundLink &) = delete;
    SoundLink &operator=(const SoundLink &) = delete;

    /// Handles what has come from the server, and waits for it until the time is over. False when there is no server,
    /// or no longer.
    bool work(int ms);
    bool isReady() const { return pa_context_get_state(m_context) == PA_CONTEXT_READY; }
    pa_context *context() const { return m_context; }

private:
    pa_mainloop *const m_loop;
    pa_context *const m_context;
};
