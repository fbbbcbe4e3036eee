#include "support/TestSounds.h"

#include <QDataStream>
#include <QFile>
#include <QProcess>
#include <QTemporaryDir>

#include <cmath>
#include <numbers>

namespace
{

void writeWave(const QString &path, int ms, int rate, int channels)
{
    QFile file(path);
    file.open(QIODevice::WriteOnly);
    QDataStream out(&file);
    out.setByteOrder(QDataStream::LittleEndian);
    const qint32 frames = qint64(ms) * rate / 1000;
    const qint32 size = frames * channels * 2;
    const auto tag = [&](const char *text) { out.writeRawData(text, 4); };
    tag("RIFF");
    out << size + 36;
    tag("WAVE");
    tag("fmt ");
    out << qint32(16) << qint16(1) << qint16(channels) << qint32(rate) << qint32(rate * channels * 2)
        << qint16(channels * 2) << qint16(16);
    tag("data");
    out << size;
    for (int i = 0; i < frames; ++i) {
        const double tone = i < frames / 2 ? 0 : 0.5 * std::cos(2 * std::numbers::pi * 440 * i / rate);
        for (int channel = 0; channel < channels; ++channel)
            out << qint16(tone * 32767);
    }
}

} // namespace

QString makeSound(const QString &name, int ms, int rate, int channels, const QStringList &encoderOptions)
{
    static const QTemporaryDir folder;
    const QString path = folder.filePath(name);
    if (!name.endsWith(QLatin1String(".mp3"))) {
        writeWave(path, ms, rate, channels);
        return path;
    }
    const QString source = path + QStringLiteral(".wav");
    writeWave(source, ms, rate, channels);
    if (QProcess::execute(QStringLiteral("lame"),
            QStringList{QStringLiteral("--silent")} + encoderOptions + QStringList{source, path})
        != 0)
        qFatal("Test sounds need the program lame");
    return path;
}
