#pragma once

#include "media/SoundOutput.h"

#include <QThread>

#include <future>
#include <memory>

/// The sound device, fed from a thread of its own, so that a busy window never tears the sound.
class SoundDevice : public SoundOutput
{
public:
    explicit SoundDevice(Render render);
    ~SoundDevice() override;

    void awaitOpen(int ms) const override;

private:
    void run();

    std::promise<void> m_opening; ///< ends when it is open or lost
    const std::future<void> m_opened = m_opening.get_future();
    std::unique_ptr<QThread> m_thread;
};
