#include "media/WaveFile.h"

#include "media/WaveWriter.h"

#include <QtEndian>

WaveFile::WaveFile(const QString &path)
    : m_file(path)
{
    WaveWriter writer(2, 16, SoundSource::Rate);
    writer.writeWAVEHeader();
    m_headerSize = writer.m_waveBytes.size();
    if (m_file.open(QIODevice::WriteOnly))
        m_file.write(writer.m_waveBytes);
}

void WaveFile::append(std::span<const Frame> frames)
{
    if (!m_file.isOpen() || frames.empty())
        return;
    m_file.seek(m_file.size());
    m_file.write(WaveWriter::toPcm(frames));
    writeSize(4, m_file.size() - 8);
    writeSize(m_headerSize - 4, m_file.size() - m_headerSize);
    m_file.flush();
}

void WaveFile::writeSize(qint64 position, quint32 size)
{
    const quint32 bytes = qToLittleEndian(size);
    m_file.seek(position);
    m_file.write(reinterpret_cast<const char *>(&bytes), sizeof(bytes));
}
