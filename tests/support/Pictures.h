#pragma once

#include <QDir>
#include <QFileInfo>
#include <QImage>

/// Writes a picture of one colour, as a finished download would.
inline void paintPicture(const QString &path, const QColor &colour, QSize size = {8, 8})
{
    QDir().mkpath(QFileInfo(path).path());
    QImage image(size, QImage::Format_RGB32);
    image.fill(colour);
    if (!image.save(path, "png"))
        qFatal("can't write %s", qUtf8Printable(path));
}
