#pragma once

#include "media/Microphone.h"

#include <QAudioSource>
#include <QPointer>

/// A microphone of this machine.
class MicrophoneDevice : public Microphone
{
public:
    MicrophoneDevice(const QAudioDevice &device, int rate);
    ~MicrophoneDevice() override;

    static QAudioFormat format(int rate);

    bool start() override;
    void stop() override;

private:
    void read();

    QAudioSource *const m_source;
    QPointer<QIODevice> m_input; ///< goes with the sound server
};
