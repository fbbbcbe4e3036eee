#pragma once

#include <QString>
#include <QStringList>

/// Makes a sound file in a folder that goes with the test and returns its path. Its first half is silent, its second
/// half a tone. The name's ending decides the kind: ".wav" or ".mp3".
QString makeSound(
    const QString &name, int ms, int rate = 44'100, int channels = 1, const QStringList &encoderOptions = {});
