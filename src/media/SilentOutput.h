#pragma once

#include "foundation/Clock.h"
#include "media/SoundOutput.h"

/// Plays nothing and takes as long for it, by the application's clock. It only works when something is due.
class SilentOutput : public SoundOutput
{
public:
    explicit SilentOutput(Render render);

    void catchUp() override;
    void expectEnd(qint64 frames) override;

private:
    qint64 m_start;
    qint64 m_passed = 0; ///< frames since the start
    Clock::Timer m_timer = 0;
};
