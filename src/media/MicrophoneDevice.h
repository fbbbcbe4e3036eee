#pragma once

#include "media/Microphone.h"

#include <QAudioSource>

/// A microphone of this machine.
class MicrophoneDevice : public Microphone
{
public:
    MicrophoneDevice(const QAudioDevice &device, int rate);

    static QAudioFormat format(int rate);

    bool start() override;
    void stop() override;

private:
    void read();

    QAudioSource m_source;
    QIODevice *m_input = nullptr;
};
