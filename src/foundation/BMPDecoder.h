#pragma once

#include <QImage>

/// Reads Windows bitmaps, uncompressed or run-length encoded, as pictures of opaque 32-bit pixels.
class BMPDecoder
{
public:
    /// More would exhaust a tablet's memory. The toolkit takes as many of other pictures.
    static constexpr qint64 MostPixels = 32'000'000;

    /// None, and no reason, for data that is no bitmap; none and the reason for one that is damaged.
    static QImage decode(const QByteArray &data, QString *whyNot = nullptr);
    /// The same for a local file or its "file://" address; a missing file gives none.
    static QImage getImage(const QString &path, QString *whyNot = nullptr);
};
