#pragma once

#include <QByteArray>
#include <QImage>
#include <QList>

/// Animated pictures as GIF files, which the toolkit reads but does not write.
namespace GifFile
{

/// All frames are as large as the first and stand equally long; a film that repeats goes on for ever. Of more than 255
/// colours the rarer ones give way to their likes, and what is half transparent is opaque or not there.
QByteArray encoded(const QList<QImage> &frames, int frameMs, bool repeats, const QByteArray &comment);

} // namespace GifFile
