#include "media/MP3Header.h"

#include "media/Id3Tag.h"

#include <QFile>
#include <QtEndian>

namespace
{

constexpr const char *Modes[]{"Stereo", "Joint Stereo", "Dual Channel", "Single Channel"};

/// The place of the first frame, or -1.
qsizetype findFrame(const QByteArray &file)
{
    constexpr qsizetype Near = 1000;
    const qsizetype start = id3TagSize(file);
    qsizetype place = file.mid(start, Near).indexOf('\xff');
    if (place < 0 && start + Near > file.size())
        return -1;
    place = place < 0 ? 0 : start + place;
    for (; place + 4 < file.size(); ++place) {
        if (MpegHeader(qFromBigEndian<quint32>(file.constData() + place)).isValid())
            return place;
    }
    return -1;
}

/// The frames that a file of variable bit rate counts at its beginning; 0 when the bit rate is constant.
quint32 countedFrames(const QByteArray &file, qsizetype place, const MpegHeader &header)
{
    const bool single = header.channelMode() == MpegHeader::SingleChannel;
    const int sideInformation = header.version() == MpegHeader::Mpeg1 ? (single ? 17 : 32) : (single ? 9 : 17);
    const QByteArray count = file.mid(place + 4 + sideInformation, 12);
    if (count.size() < 12 || !count.startsWith("Xing") || (qFromBigEndian<quint32>(count.constData() + 4) & 1) == 0)
        return 0;
    return qFromBigEndian<quint32>(count.constData() + 8);
}

} // namespace

bool MP3Header::readMP3Information(const QString &path)
{
    QFile source(path);
    if (!source.exists() || !source.open(QIODevice::ReadOnly) || source.size() == 0)
        return false;
    const QByteArray file = source.readAll();
    intFileSize = int(file.size());
    const qsizetype place = findFrame(file);
    if (place < 0)
        return false;

    const MpegHeader header(qFromBigEndian<quint32>(file.constData() + place));
    intFrequency = header.sampleRate();
    strMode = QString::fromLatin1(Modes[header.channelMode()]);
    intBitRate = header.bitRate();
    if (const quint32 frames = countedFrames(file, place, header)) {
        const double bitsPerFrame = 8.0 * intFileSize / frames;
        intBitRate = int(bitsPerFrame * intFrequency / header.samplesPerFrame() / 1000);
    }
    const int kilobits = int(qint64(8) * intFileSize / 1000);
    intLength = intBitRate > 0 ? kilobits / intBitRate : 0;
    strLengthFormatted = QStringLiteral("%1:%2")
                             .arg(intLength / 60 % 60, 2, 10, QLatin1Char('0'))
                             .arg(intLength % 60, 2, 10, QLatin1Char('0'));
    return true;
}
