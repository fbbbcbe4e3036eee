/*
 * Adds to the recorder a start command and the WAV format, and a way to ask about a recording
 * without sending it.
 */
#include "media/native/NativeWavRecorder.h"

#include "media/WaveWriter.h"

NativeWavRecorder::NativeWavRecorder()
{
    offer(QStringLiteral("start"), [this](const QVariantList &arguments) {
        return start(arguments.value(0).toString(), arguments.value(1).toInt());
    });
    offer(QStringLiteral("req_recognize_only"), [this](const QVariantList &arguments) {
        // The empty file path makes the request skip the upload.
        recognize(serverOf(arguments), arguments.value(2).toString(), {}, arguments.value(3).toString());
        return true;
    });
}

QByteArray NativeWavRecorder::fileOf(const std::vector<float> &samples, int rate) const
{
    return WaveWriter::toWave(samples, rate);
}
