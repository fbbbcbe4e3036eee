#pragma once

#include "media/SoundSource.h"

#include <QFile>

#include <span>

/// A WAV file that grows; after every stretch it is a whole one.
class WaveFile
{
public:
    explicit WaveFile(const QString &path);
    void append(std::span<const Frame> frames);

private:
    void writeSize(qint64 position, quint32 size);

    QFile m_file;
    qint64 m_headerSize;
};
