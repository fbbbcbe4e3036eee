#include "art/GifFile.h"

#include <QHash>

#include <algorithm>

namespace
{

constexpr int Transparent = 0; ///< its place in the table of colours
constexpr int ColourBits = 8;
constexpr int MostColours = (1 << ColourBits) - 1;

/// Opaque, or 0.
QRgb colourAt(const QImage &image, int x, int y)
{
    const QRgb pixel = image.pixelColor(x, y).rgba();
    return qAlpha(pixel) < 128 ? 0 : pixel | 0xFF000000;
}

class Palette
{
public:
    explicit Palette(const QList<QImage> &frames)
    {
        QHash<QRgb, int> counts;
        for (const QImage &frame : frames)
            for (int y = 0; y < frame.height(); ++y)
                for (int x = 0; x < frame.width(); ++x)
                    ++counts[colourAt(frame, x, y)];
        counts.remove(0);
        m_colours = counts.keys();
        std::ranges::sort(m_colours,
            [&counts](QRgb a, QRgb b) { return std::pair(-counts.value(a), a) < std::pair(-counts.value(b), b); });
        m_colours.resize(std::min<qsizetype>(m_colours.size(), MostColours));
        m_places.insert(0, Transparent);
    }

    quint8 placeOf(QRgb colour)
    {
        const auto known = m_places.constFind(colour);
        return known != m_places.constEnd() ? *known : *m_places.insert(colour, nearest(colour));
    }

    QByteArray table() const
    {
        QByteArray bytes(3, 0);
        for (const QRgb colour : m_colours)
            bytes.append(char(qRed(colour))).append(char(qGreen(colour))).append(char(qBlue(colour)));
        return bytes.leftJustified(3 << ColourBits, 0);
    }

private:
    quint8 nearest(QRgb colour) const
    {
        const auto distance = [colour](QRgb other) {
            const int red = qRed(colour) - qRed(other);
            const int green = qGreen(colour) - qGreen(other);
            const int blue = qBlue(colour) - qBlue(other);
            return red * red + green * green + blue * blue;
        };
        return quint8(1 + (std::ranges::min_element(m_colours, {}, distance) - m_colours.begin()));
    }

    QList<QRgb> m_colours;
    QHash<QRgb, quint8> m_places;
};

/// The format's compression: codes for sequences that came before, as wide as their number needs.
class Packer
{
public:
    QByteArray packed(const QByteArray &pixels)
    {
        clear();
        int sequence = quint8(pixels.front());
        for (const char next : pixels.sliced(1)) {
            const int longer = sequence << ColourBits | quint8(next);
            const auto known = m_codes.constFind(longer);
            if (known != m_codes.constEnd()) {
                sequence = *known;
                continue;
            }
            putSequence(sequence);
            if (m_next == MostCodes)
                clear();
            else
                m_codes.insert(longer, m_next++);
            sequence = quint8(next);
        }
        putSequence(sequence);
        put(End);
        if (m_bitCount > 0)
            m_bytes.append(char(m_bits));
        return m_bytes;
    }

private:
    static constexpr int Clear = 1 << ColourBits;
    static constexpr int End = Clear + 1;
    static constexpr int MostCodes = 4096;

    void clear()
    {
        put(Clear);
        m_codes.clear();
        m_next = End + 1;
        m_width = ColourBits + 1;
    }

    void putSequence(int code)
    {
        put(code);
        if (m_next == 1 << m_width && m_next < MostCodes)
            ++m_width;
    }

    void put(int code)
    {
        m_bits |= quint32(code) << m_bitCount;
        for (m_bitCount += m_width; m_bitCount >= 8; m_bitCount -= 8) {
            m_bytes.append(char(m_bits));
            m_bits >>= 8;
        }
    }

    QHash<int, int> m_codes; ///< by the code of all but the last pixel, and that
    int m_next = 0;
    int m_width = ColourBits + 1;
    quint32 m_bits = 0;
    int m_bitCount = 0;
    QByteArray m_bytes;
};

QByteArray number(int value)
{
    return QByteArray().append(char(value)).append(char(value >> 8));
}

/// In pieces that tell their length, up to an empty one.
QByteArray blocks(const QByteArray &data)
{
    constexpr int Longest = 255;
    QByteArray bytes;
    for (qsizetype start = 0; start < data.size(); start += Longest) {
        const QByteArray piece = data.mid(start, Longest);
        bytes += char(piece.size()) + piece;
    }
    return bytes + '\0';
}

QByteArray extension(quint8 kind, const QByteArray &data)
{
    return "!" + QByteArray(1, char(kind)) + data;
}

} // namespace

QByteArray GifFile::encoded(const QList<QImage> &frames, int frameMs, bool repeats, const QByteArray &comment)
{
    constexpr quint8 TableOfAll = 0x80 | (ColourBits - 1) << 4 | (ColourBits - 1);
    constexpr quint8 ClearedAfterwards = 2 << 2 | 1; ///< and with a transparent colour

    Palette palette(frames);
    const QByteArray size = number(frames.first().width()) + number(frames.first().height());
    QByteArray bytes = "GIF89a" + size + char(TableOfAll) + QByteArray(2, 0) + palette.table();
    bytes += extension(0xFE, blocks(comment));
    if (repeats)
        bytes += extension(0xFF, '\x0B' + QByteArray("NETSCAPE2.0") + blocks(QByteArray("\1\0\0", 3)));
    for (const QImage &frame : frames) {
        QByteArray pixels;
        pixels.reserve(frame.width() * frame.height());
        for (int y = 0; y < frame.height(); ++y)
            for (int x = 0; x < frame.width(); ++x)
                pixels.append(char(palette.placeOf(colourAt(frame, x, y))));
        bytes += extension(0xF9, blocks(char(ClearedAfterwards) + number(frameMs / 10) + char(Transparent)));
        bytes += ',' + QByteArray(4, 0) + size + '\0' + char(ColourBits) + blocks(Packer().packed(pixels));
    }
    return bytes + ';';
}
