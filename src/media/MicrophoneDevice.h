#pragma once

#include "foundation/Clock.h"
#include "media/Microphone.h"

class SoundStream;

/// A microphone of this machine.
class MicrophoneDevice : public Microphone
{
public:
    MicrophoneDevice(const QByteArray &name, int rate);
    ~MicrophoneDevice() override;

    bool start() override;
    void stop() override;

private:
    void read();

    const QByteArray m_name;
    std::unique_ptr<SoundStream> m_stream;
    Clock::Timer m_timer = 0;
};
