/*
 * Turns a list of frames into one GIF89a file in memory. Each frame becomes a list of opaque or
 * empty pixels, all frames together give one shared Palette, and each frame is then written as
 * places in that table, packed by a fresh Packer. Where no frame has holes, only the pixels that
 * changed since the frame before are written. The list must not be empty, as the first frame gives
 * the size.
 */
#include "art/GifFile.h"

#include <QHash>

#include <algorithm>
#include <iterator>

namespace
{

constexpr int Transparent = 0; ///< its place in the table of colours
constexpr int ColourBits = 8;
constexpr int MostColours = (1 << ColourBits) - 1;

/// Each is opaque, or 0.
QList<QRgb> pixelsOf(const QImage &image)
{
    const QImage plain = image.convertToFormat(QImage::Format_ARGB32);
    QList<QRgb> pixels;
    pixels.reserve(plain.width() * plain.height());
    for (int y = 0; y < plain.height(); ++y) {
        const auto *line = reinterpret_cast<const QRgb *>(plain.constScanLine(y));
        // 0 can stand for a hole because an opaque pixel has its upper byte set: black is
        // 0xFF000000.
        std::transform(line, line + plain.width(), std::back_inserter(pixels),
            [](QRgb pixel) { return qAlpha(pixel) < 128 ? 0 : pixel | 0xFF000000; });
    }
    return pixels;
}

class Palette
{
public:
    explicit Palette(const QList<QList<QRgb>> &frames)
    {
        QHash<QRgb, int> counts;
        for (const QList<QRgb> &frame : frames)
            for (const QRgb pixel : frame)
                ++counts[pixel];
        m_hasHoles = counts.remove(0);
        m_colours = counts.keys();
        // Commonest first, and equal counts by value. The keys of a QHash come in an order that
        // may differ from run to run, and so would the bytes of the file.
        std::ranges::sort(m_colours,
            [&counts](QRgb a, QRgb b) { return std::pair(-counts.value(a), a) < std::pair(-counts.value(b), b); });
        m_colours.resize(std::min<qsizetype>(m_colours.size(), MostColours));
        m_places.insert(0, Transparent);
    }

    bool hasHoles() const { return m_hasHoles; }

    QByteArray placesOf(const QList<QRgb> &pixels)
    {
        QByteArray places;
        places.reserve(pixels.size());
        for (const QRgb pixel : pixels) {
            const auto known = m_places.constFind(pixel);
            places.append(char(known != m_places.constEnd() ? *known : *m_places.insert(pixel, nearest(pixel))));
        }
        return places;
    }

    QByteArray table() const
    {
        // Three zero bytes fill place 0, so the first colour of the list lands at place 1, as
        // nearest() counts. Zeros fill the rest up to 768 bytes, the size of 256 entries.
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
    bool m_hasHoles = false;
};

/// The format's compression: codes for sequences that came before, as wide as their number needs.
class Packer
{
public:
    // Four pixels of 5 give the codes 256, 5, 258, 5, 257: the pair 5, 5 becomes code 258 once the
    // first 5 is put, and serves for the second and third pixel. Needs at least one pixel, and a
    // new Packer each time, as m_bytes is not emptied.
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
        // Goes out at the old width, which the reader still expects; only then does the width fall
        // back to 9 bits.
        put(Clear);
        m_codes.clear();
        m_next = End + 1;
        m_width = ColourBits + 1;
    }

    void putSequence(int code)
    {
        put(code);
        // Compared before packed() adds the next code, because a reader learns each code one step
        // later than it is given here. When m_next is 512, the code just put still has 9 bits and
        // the following one has 10.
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

/// What differs from the frame before, and holes for the rest.
QByteArray changes(const QByteArray &before, const QByteArray &frame)
{
    QByteArray changed = frame;
    for (qsizetype i = 0; i < before.size(); ++i)
        if (before.at(i) == frame.at(i))
            changed[i] = Transparent;
    return changed;
}

} // namespace

QByteArray GifFile::encoded(const QList<QImage> &frames, int frameMs, bool repeats, const QByteArray &comment)
{
    constexpr quint8 TableOfAll = 0x80 | (ColourBits - 1) << 4 | (ColourBits - 1);
    constexpr quint8 HasHoles = 1;
    constexpr quint8 Stays = 1 << 2;
    constexpr quint8 IsCleared = 2 << 2;

    QList<QList<QRgb>> drawn;
    std::ranges::transform(frames, std::back_inserter(drawn), pixelsOf);
    Palette palette(drawn);
    // Place 0 can mean either a real hole or an unchanged pixel, not both. With holes each frame
    // is therefore wiped after its time and the next written whole; without them it stays and the
    // next covers only what changed.
    const char afterwards = HasHoles | (palette.hasHoles() ? IsCleared : Stays);
    const QByteArray size = number(frames.first().width()) + number(frames.first().height());
    QByteArray bytes = "GIF89a" + size + char(TableOfAll) + QByteArray(2, 0) + palette.table();
    bytes += extension(0xFE, blocks(comment));
    if (repeats)
        bytes += extension(0xFF, '\x0B' + QByteArray("NETSCAPE2.0") + blocks(QByteArray("\1\0\0", 3)));
    QByteArray before;
    for (const QList<QRgb> &pixels : drawn) {
        const QByteArray frame = palette.placesOf(pixels);
        // GIF counts time in hundredths of a second, so 45 ms become 4.
        bytes += extension(0xF9, blocks(afterwards + number(frameMs / 10) + char(Transparent)));
        bytes +=
            ',' + QByteArray(4, 0) + size + '\0' + char(ColourBits) + blocks(Packer().packed(changes(before, frame)));
        if (!palette.hasHoles())
            before = frame;
    }
    return bytes + ';';
}
