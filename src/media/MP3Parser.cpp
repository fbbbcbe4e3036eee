#include "media/MP3Parser.h"

#include "foundation/Background.h"
#include "foundation/Log2File.h"
#include "media/Id3Tag.h"

#include <QFile>
#include <QtEndian>

void MP3Parser::load(const QString &url)
{
    const auto read = [url] {
        QFile file(url);
        return file.open(QIODevice::ReadOnly) ? file.readAll() : QByteArray();
    };
    inBackground(this, read, [this](const QByteArray &file) { take(file); });
}

void MP3Parser::take(const QByteArray &file)
{
    mp3Data = file;
    currentPosition = 0;
    if (findFirstFrame())
        dispatchEvent(Event(COMPLETE));
    else
        Log2File::getInstance().error(
            "MP3Parser", QStringLiteral("Could not locate first header. This isn't an MP3 file"));
}

/// A frame counts as the first when another one follows where it ends.
bool MP3Parser::findFirstFrame()
{
    while (true) {
        currentPosition += id3TagSize(mp3Data.mid(currentPosition, 10));
        const auto header = headerAt(currentPosition);
        if (!header)
            return false;
        qsizetype passed = currentPosition;
        if (header->isValid()) {
            version = header->version();
            sampleRate = header->sampleRate();
            channels = header->channels();
            passed += sizeOf(*header);
            const auto next = headerAt(passed);
            if (!next)
                return false;
            if (next->isValid())
                return true;
        }
        currentPosition = passed + 4;
    }
}

std::optional<ByteArraySegment> MP3Parser::getNextFrame()
{
    while (const auto header = headerAt(currentPosition)) {
        const qsizetype size = header->isValid() ? sizeOf(*header) : 0;
        if (size == 0) {
            currentPosition += 4;
            continue;
        }
        if (currentPosition + size > mp3Data.size())
            break;
        return ByteArraySegment{std::exchange(currentPosition, currentPosition + size), size, mp3Data};
    }
    return std::nullopt;
}

void MP3Parser::writeSoundFormat(QByteArray &record) const
{
    constexpr int Mp3 = 2 << 4;
    constexpr int SixteenBits = 1 << 1;
    const int rate = sampleRate == 0 ? 0 : std::max(0, int(4 - 44'100.0 / sampleRate));
    record.append(char(Mp3 | rate << 2 | SixteenBits | (channels == 2 ? 1 : 0)));
}

std::optional<MpegHeader> MP3Parser::headerAt(qsizetype place) const
{
    if (place + 4 > mp3Data.size())
        return std::nullopt;
    return MpegHeader(qFromBigEndian<quint32>(mp3Data.constData() + place));
}

/// 0 when the frame does not go with the first one.
qsizetype MP3Parser::sizeOf(const MpegHeader &header) const
{
    if (header.sampleRate() != int(sampleRate) || header.version() != version)
        return 0;
    const int factor = version == MpegHeader::Mpeg1 ? 144 : 72;
    return factor * header.bitRate(MpegHeader::LayerIII) * 1000 / header.sampleRate() + (header.isPadded() ? 1 : 0);
}
