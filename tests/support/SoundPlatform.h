#pragma once

#include <QAudioOutput>

#include <sanitizer/lsan_interface.h>

/// Has the platform look for its sound devices. It never gives back what it learns of them.
inline void meetSoundPlatform()
{
    const __lsan::ScopedDisabler itsLeaks;
    QAudioOutput();
}
