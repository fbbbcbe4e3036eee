#include "foundation/BMPDecoder.h"

#include <QFile>
#include <QtEndian>

#include <bit>
#include <stdexcept>

namespace
{

constexpr int FileHeaderSize = 14;
constexpr quint32 CoreHeader = 12;
constexpr quint32 InfoHeader = 40;

enum Compression : quint32 { None = 0, Rle8 = 1, Rle4 = 2, BitFields = 3 };

class Failure : public std::runtime_error
{
    using std::runtime_error::runtime_error;
};

/// Little-endian numbers and stretches of bytes; passing the end is a failure of the section being read.
class Reader
{
public:
    explicit Reader(QByteArrayView data)
        : m_data(data)
    {
    }

    void enter(const char *failure) { m_failure = failure; }
    QByteArrayView bytes(qsizetype count)
    {
        if (count > m_data.size())
            throw Failure(m_failure);
        const QByteArrayView taken = m_data.first(count);
        m_data = m_data.sliced(count);
        return taken;
    }
    template <typename Integer> Integer number() { return qFromLittleEndian<Integer>(bytes(sizeof(Integer)).data()); }
    quint8 byte() { return number<quint8>(); }
    bool atEnd() const { return m_data.isEmpty(); }

private:
    QByteArrayView m_data;
    const char *m_failure = "invalid image data";
};

struct Header {
    qint64 width = 0;
    qint64 height = 0;
    int bits = 0;
    quint32 compression = None;
    quint32 colours = 0;
    quint32 size = 0;
    quint32 masks[3]{}; ///< red, green, blue
};

Header readHeader(Reader &reader)
{
    Header header;
    header.size = reader.number<quint32>();
    if (header.size == CoreHeader) {
        reader.enter("invalid core header");
        header.width = reader.number<quint16>();
        header.height = reader.number<quint16>();
        reader.number<quint16>();
        header.bits = reader.number<quint16>();
        return header;
    }
    reader.enter("invalid info header");
    if (header.size < InfoHeader)
        throw Failure("invalid info header");
    Reader fields(reader.bytes(header.size - 4));
    fields.enter("invalid info header");
    header.width = fields.number<qint32>();
    header.height = fields.number<qint32>();
    fields.number<quint16>();
    header.bits = fields.number<quint16>();
    header.compression = fields.number<quint32>();
    fields.bytes(12);
    header.colours = fields.number<quint32>();
    fields.bytes(4);
    for (int i = 0; i < 3 && header.size >= InfoHeader + 4u * (i + 1); ++i)
        header.masks[i] = fields.number<quint32>();
    return header;
}

QList<QRgb> readPalette(Reader &reader, const Header &header)
{
    const quint32 most = 1u << header.bits;
    const quint32 count = header.colours > 0 ? header.colours : most;
    QList<QRgb> palette;
    for (quint32 i = 0; i < count; ++i) {
        const QByteArrayView colour = reader.bytes(header.size == CoreHeader ? 3 : 4);
        if (i < most)
            palette.append(qRgb(quint8(colour[2]), quint8(colour[1]), quint8(colour[0])));
    }
    return palette;
}

/// One channel of a pixel that is read through masks.
struct Channel {
    quint32 mask = 0;
    int shift = 0;
    quint32 maximum = 0;

    int of(quint32 pixel) const { return maximum ? int(quint64((pixel & mask) >> shift) * 255 / maximum) : 0; }
};

std::array<Channel, 3> readMasks(Reader &reader, const Header &header)
{
    quint32 masks[3]{header.masks[0], header.masks[1], header.masks[2]};
    if (header.compression == None) {
        masks[0] = header.bits == 16 ? 0x7C00 : 0xFF0000;
        masks[1] = header.bits == 16 ? 0x03E0 : 0xFF00;
        masks[2] = header.bits == 16 ? 0x001F : 0xFF;
    } else if (header.compression == BitFields && header.size < InfoHeader + 12) {
        reader.enter("invalid bit fields");
        for (quint32 &mask : masks)
            mask = reader.number<quint32>();
    }
    if ((masks[0] & masks[1]) || (masks[0] & masks[2]) || (masks[1] & masks[2]))
        throw Failure("invalid bit fields");
    std::array<Channel, 3> channels;
    for (int i = 0; i < 3; ++i) {
        const int shift = masks[i] ? std::countr_zero(masks[i]) : 0;
        channels[i] = {masks[i], shift, masks[i] >> shift};
    }
    return channels;
}

/// The palette indices of one stretch of bytes, the most significant bits first.
void appendIndices(QList<quint8> &indices, QByteArrayView bytes, int bits, qsizetype count)
{
    const int perByte = 8 / bits;
    for (qsizetype i = 0; i < count; ++i) {
        const int shift = 8 - bits * int(i % perByte + 1);
        indices.append((quint8(bytes[i / perByte]) >> shift) & ((1 << bits) - 1));
    }
}

/// One row, of which only the width counts; true when the data says that the picture ends with it.
bool readRuns(Reader &reader, QList<quint8> &indices, const Header &header)
{
    const int bits = header.bits;
    const auto append = [&](QByteArrayView bytes, qsizetype count) {
        appendIndices(indices, bytes, bits, std::min(count, header.width - indices.size()));
    };
    while (!reader.atEnd()) {
        const quint8 count = reader.byte();
        const quint8 value = reader.byte();
        if (count > 0) {
            append(QByteArray(count, char(value)), count);
        } else if (value <= 1) {
            return value == 1;
        } else if (value == 2) {
            throw Failure("invalid image data"); // a jump; no picture of the academy has one
        } else {
            const qsizetype size = (value * bits + 7) / 8;
            append(reader.bytes(size + size % 2), value);
        }
    }
    return false;
}

void readIndexed(Reader &reader, const Header &header, QImage &image)
{
    const QList<QRgb> palette = readPalette(reader, header);
    reader.enter("invalid image data");
    const bool hasRuns =
        (header.bits == 8 && header.compression == Rle8) || (header.bits == 4 && header.compression == Rle4);
    if (hasRuns)
        image.fill(Qt::white); // they may end before the last row
    const qsizetype rowSize = (header.width * header.bits + 31) / 32 * 4;
    QList<quint8> indices;
    bool isLast = false;
    for (int y = image.height() - 1; y >= 0 && !isLast; --y) {
        indices.clear();
        if (hasRuns)
            isLast = readRuns(reader, indices, header);
        else
            appendIndices(indices, reader.bytes(rowSize), header.bits, header.width);
        if (isLast && indices.isEmpty())
            return;
        if (indices.size() < header.width)
            throw Failure("invalid image data");
        auto *line = reinterpret_cast<QRgb *>(image.scanLine(y));
        for (int x = 0; x < image.width(); ++x)
            line[x] = palette.value(indices.at(x), qRgb(0, 0, 0));
    }
}

void readColours(Reader &reader, const Header &header, QImage &image)
{
    const auto [red, green, blue] = readMasks(reader, header);
    reader.enter("invalid image data");
    const qsizetype rowSize = (header.width * header.bits + 31) / 32 * 4;
    for (int y = image.height() - 1; y >= 0; --y) {
        const char *row = reader.bytes(rowSize).data();
        auto *line = reinterpret_cast<QRgb *>(image.scanLine(y));
        for (int x = 0; x < image.width(); ++x) {
            if (header.bits == 24) {
                line[x] = qRgb(quint8(row[x * 3 + 2]), quint8(row[x * 3 + 1]), quint8(row[x * 3]));
                continue;
            }
            const quint32 pixel =
                header.bits == 16 ? qFromLittleEndian<quint16>(row + x * 2) : qFromLittleEndian<quint32>(row + x * 4);
            line[x] = qRgb(red.of(pixel), green.of(pixel), blue.of(pixel));
        }
    }
}

QImage read(QByteArrayView data)
{
    Reader reader(data.sliced(FileHeaderSize));
    reader.enter("invalid info header");
    const Header header = readHeader(reader);
    reader.enter("invalid image data");
    if (header.width <= 0 || header.height <= 0 || header.width * header.height > BMPDecoder::MostPixels)
        throw Failure("invalid size");
    const bool isIndexed = header.bits == 1 || header.bits == 4 || header.bits == 8;
    if (!isIndexed && header.bits != 16 && header.bits != 24 && header.bits != 32)
        throw Failure("invalid bits per pixel : " + std::to_string(header.bits));
    QImage image(int(header.width), int(header.height), QImage::Format_RGB32);
    if (image.isNull())
        throw Failure("invalid size");
    if (isIndexed)
        readIndexed(reader, header, image);
    else
        readColours(reader, header, image);
    return image;
}

} // namespace

QImage BMPDecoder::decode(const QByteArray &data, QString *whyNot)
{
    if (data.size() < FileHeaderSize || !data.startsWith("BM"))
        return {};
    try {
        return read(data);
    } catch (const Failure &failure) {
        if (whyNot)
            *whyNot = failure.what();
        return {};
    }
}

QImage BMPDecoder::getImage(const QString &path, QString *whyNot)
{
    QFile file(path.startsWith("file://") ? path.sliced(7) : path);
    return file.open(QIODevice::ReadOnly) ? decode(file.readAll(), whyNot) : QImage();
}
