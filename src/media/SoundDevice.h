#pragma once

#include "media/SoundOutput.h"

#include <QThread>

#include <memory>

/// The sound device, fed from a thread of its own, so that a busy window never tears the sound.
class SoundDevice : public SoundOutput
{
public:
    SoundDevice(const QByteArray &name, Render render);
    ~SoundDevice() override;

private:
    void run(const QByteArray &name);

    std::unique_ptr<QThread> m_thread;
};
