/*
 * Writes a PNG through Qt and then inserts chunks of its own into the finished bytes: a text chunk
 * with the stamp near the front, and filler near the end when the file is too small. isUpToDate()
 * looks for such a stamp in the beginning of a file.
 */
#include "art/PictureFile.h"

#include <QBuffer>
#include <QFile>
#include <QtEndian>

#include <algorithm>
#include <array>

namespace
{

constexpr int kHeaderEnd = 33; ///< signature and first chunk
constexpr int kEndChunk = 12;
constexpr int kChunkFrame = 12; ///< length, type and checksum

quint32 checksum(const QByteArray &data)
{
    static const std::array<quint32, 256> table = [] {
        std::array<quint32, 256> values{};
        for (quint32 i = 0; i < 256; ++i) {
            values[i] = i;
            for (int bit = 0; bit < 8; ++bit)
                values[i] = values[i] & 1 ? 0xEDB88320U ^ (values[i] >> 1) : values[i] >> 1;
        }
        return values;
    }();
    quint32 value = 0xFFFFFFFFU;
    for (const char byte : data)
        value = table[(value ^ quint8(byte)) & 0xFF] ^ (value >> 8);
    return ~value;
}

QByteArray number(quint32 value)
{
    QByteArray bytes(4, 0);
    qToBigEndian(value, bytes.data());
    return bytes;
}

QByteArray chunk(const QByteArray &type, const QByteArray &data)
{
    return number(quint32(data.size())) + type + data + number(checksum(type + data));
}

QByteArray stampChunk(const QByteArray &stamp)
{
    return chunk("tEXt", QByteArray("Drawn from\0", 11) + stamp);
}

} // namespace

QByteArray PictureFile::encoded(const QImage &image, const QByteArray &stamp, int minimumSize)
{
    QByteArray bytes;
    QBuffer buffer(&bytes);
    buffer.open(QIODevice::WriteOnly);
    if (!image.save(&buffer, "PNG"))
        return {};
    bytes.insert(kHeaderEnd, stampChunk(stamp));
    // Measured after the stamp is in. With 400 bytes of a wanted 500, 100 are missing: 88 zeros
    // and 12 bytes of frame. Fewer than 12 missing still cost a whole empty chunk, so the file
    // grows past the minimum.
    const qsizetype missing = minimumSize - bytes.size();
    if (missing > 0)
        bytes.insert(
            bytes.size() - kEndChunk, chunk("paDd", QByteArray(std::max<qsizetype>(missing - kChunkFrame, 0), 0)));
    return bytes;
}

bool PictureFile::isUpToDate(const QString &path, const QByteArray &stamp, int minimumSize)
{
    QFile file(path);
    if (!file.open(QIODevice::ReadOnly) || file.size() < minimumSize)
        return false;
    // In a GIF the stamp comes after 13 bytes of header and 768 of colours, so it begins at offset
    // 784, and 40 characters end well within this.
    constexpr int Beginning = 1024; // holds what the file says of itself
    return file.read(Beginning).contains(stamp);
}
