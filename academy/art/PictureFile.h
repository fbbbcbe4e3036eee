#pragma once

#include <QByteArray>
#include <QImage>
#include <QString>

/// Pictures as files: PNG whatever their name says, since viewers go by the content, and GIF for films. Each carries a
/// stamp that tells what it was drawn from, and enough bytes to be shown.
namespace PictureFile
{

QByteArray encoded(const QImage &image, const QByteArray &stamp, int minimumSize);
/// Whether the file is there with this stamp and at least this size.
bool isUpToDate(const QString &path, const QByteArray &stamp, int minimumSize);

} // namespace PictureFile
