#pragma once

#include "foundation/Clock.h"
#include "media/Microphone.h"
#include "media/SoundSource.h"

/// Sound files that are heard as if somebody spoke, by the application's clock.
class MicrophoneFolder : public Microphone
{
public:
    MicrophoneFolder(QString folder, int rate);

    bool start() override;
    void stop() override;

private:
    void catchUp();
    float sampleAt(qint64 index);

    const QString m_folder;
    std::unique_ptr<SoundSource> m_sound;
    Clock::Timer m_timer = 0;
    qint64 m_start = 0;
    qint64 m_passed = 0; ///< samples since the start
};
