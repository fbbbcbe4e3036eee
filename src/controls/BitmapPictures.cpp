#define QT_STATICPLUGIN

#include "foundation/BMPDecoder.h"

#include <QImageIOPlugin>
#include <QtEndian>

#include <cstdlib>

namespace
{

/// Places in the file.
constexpr qsizetype HeaderSize = 14, Width = 18, Height = 22, TransparencyMask = 66, SeenBytes = 70;

qint64 numberAt(QByteArrayView data, qsizetype place)
{
    return qFromLittleEndian<qint32>(data.data() + place);
}

/// A bitmap that the toolkit can't read, or shows with holes: what some programs write as transparency means nothing.
bool isMisread(QByteArrayView start)
{
    if (!start.startsWith("BM") || start.size() < SeenBytes)
        return false;
    switch (numberAt(start, HeaderSize)) {
    case 12:
    case 40:
    case 64:
        return false;
    case 108:
    case 124:
        return numberAt(start, TransparencyMask) != 0;
    default:
        return true;
    }
}

/// The decoder takes only those that begin with their lowest row.
QImage decoded(QByteArray data)
{
    const qint64 height = numberAt(data, Height);
    if (height >= 0)
        return BMPDecoder::decode(data);
    qToLittleEndian(quint32(-height), data.data() + Height);
    return BMPDecoder::decode(data).mirrored();
}

/// Reads its picture only when it is asked to: while a handler is made, all other pictures wait.
class BitmapHandler : public QImageIOHandler
{
public:
    bool canRead() const override { return isMisread(device()->peek(SeenBytes)); }
    bool read(QImage *image) override
    {
        *image = canRead() ? decoded(device()->readAll()) : QImage();
        return !image->isNull();
    }
    bool supportsOption(ImageOption option) const override { return option == Size; }
    QVariant option(ImageOption option) const override
    {
        const QByteArray start = device()->peek(SeenBytes);
        return option == Size && isMisread(start)
            ? QSize(int(numberAt(start, Width)), int(std::abs(numberAt(start, Height))))
            : QVariant();
    }
};

} // namespace

/// Pictures of contents may be bitmaps, whatever their names say. By this the toolkit reads also those that it would
/// misread, wherever it meets them.
class BitmapPictures : public QImageIOPlugin
{
    Q_OBJECT
    Q_PLUGIN_METADATA(IID QImageIOHandlerFactoryInterface_iid FILE "BitmapPictures.json")

public:
    Capabilities capabilities(QIODevice *device, const QByteArray &format) const override
    {
        const bool mayBe = device && (format.isEmpty() || format == "bmp");
        return mayBe && isMisread(device->peek(SeenBytes)) ? CanRead : Capabilities();
    }
    QImageIOHandler *create(QIODevice *device, const QByteArray &format) const override
    {
        auto *handler = new BitmapHandler;
        handler->setDevice(device);
        handler->setFormat(format);
        return handler;
    }
};

#include "BitmapPictures.moc"

Q_IMPORT_PLUGIN(BitmapPictures)
