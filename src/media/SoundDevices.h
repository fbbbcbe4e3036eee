#pragma once

#include <QByteArrayList>

/// The speakers or microphones that the desktop's sound server has now, by their names. None while it doesn't answer.
struct SoundDevices {
    static SoundDevices speakers() { return ask(false); }
    static SoundDevices microphones() { return ask(true); }

    QByteArrayList all;
    /// By the desktop, or else the first.
    QByteArray chosen;

private:
    static SoundDevices ask(bool forMicrophones);
};
