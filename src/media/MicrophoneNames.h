#pragma once

#include <QByteArrayList>

/// The microphones that the desktop's sound server has now. None while it doesn't answer.
struct MicrophoneNames {
    static MicrophoneNames ask();

    QByteArrayList all;
    QByteArray chosen; ///< by the desktop; it may also be what a speaker plays, where nobody speaks
};
