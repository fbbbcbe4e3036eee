#define QT_STATICPLUGIN

#include "foundation/BMPDecoder.h"

#include <QImageIOPlugin>
#include <QtEndian>

namespace
{

constexpr qsizetype HeaderSize = 14, Height = 22, TransparencyMask = 66, SeenBytes = 70; ///< places in the file

/// A bitmap that the toolkit can't read, or shows with holes: what some programs write as transparency means nothing.
bool isMisread(QByteArrayView start)
{
    if (!start.startsWith("BM") || start.size() < SeenBytes)
        return false;
    const auto number = [start](qsizetype place) { return qFromLittleEndian<quint32>(start.data() + place); };
    switch (number(HeaderSize)) {
    case 12:
    case 40:
    case 64:
        return false;
    case 108:
    case 124:
        return number(TransparencyMask) != 0;
    default:
        return true;
    }
}

/// The decoder takes only those that begin with their lowest row.
QImage decoded(QByteArray data)
{
    const qint64 height = qFromLittleEndian<qint32>(data.constData() + Height);
    if (height >= 0)
        return BMPDecoder::decode(data);
    qToLittleEndian(quint32(-height), data.data() + Height);
    return BMPDecoder::decode(data).mirrored();
}

class BitmapHandler : public QImageIOHandler
{
public:
    explicit BitmapHandler(const QByteArray &data)
        : m_picture(decoded(data))
    {
    }
    bool canRead() const override { return !m_picture.isNull(); }
    bool read(QImage *image) override
    {
        *image = m_picture;
        return canRead();
    }
    bool supportsOption(ImageOption option) const override { return option == Size; }
    QVariant option(ImageOption option) const override { return option == Size ? m_picture.size() : QVariant(); }

private:
    QImage m_picture;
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
        return format.isEmpty() && isMisread(device->peek(SeenBytes)) ? CanRead : Capabilities();
    }
    QImageIOHandler *create(QIODevice *device, const QByteArray &) const override
    {
        return new BitmapHandler(device->readAll());
    }
};

#include "BitmapPictures.moc"

Q_IMPORT_PLUGIN(BitmapPictures)
