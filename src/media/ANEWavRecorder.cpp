#include "media/ANEWavRecorder.h"

ANEWavRecorder::ANEWavRecorder(EventDispatcher *target)
    : NativeExtension(EXTENSION_ID, target)
{
}

bool ANEWavRecorder::start(const QString &path, int samplingRate)
{
    return call(QStringLiteral("start"), {path, samplingRate}).toBool();
}

void ANEWavRecorder::stop()
{
    call(QStringLiteral("stop"));
}

bool ANEWavRecorder::req_recognize(
    const QString &host, int port, const QString &grammarStr, const QString &filePath, const QString &uploadPath)
{
    return request(QStringLiteral("req_recognize"), {host, port, grammarStr, filePath, uploadPath},
        QStringLiteral("REQ_RECOGNIZE_FAIL"));
}

bool ANEWavRecorder::req_recognize_only(
    const QString &host, int port, const QString &grammarStr, const QString &uploadPath)
{
    return request(QStringLiteral("req_recognize_only"), {host, port, grammarStr, uploadPath},
        QStringLiteral("REQ_RECOGNIZE_FAIL"));
}

void ANEWavRecorder::onStatusHandler(const QString &code, const QString &level)
{
    static const QStringList codes{
        QStringLiteral("REQ_RECOGNIZE_SUCCESS"), QStringLiteral("REQ_RECOGNIZE_FAIL"), QStringLiteral("VU_METER")};
    if (codes.contains(code))
        raise(CustomEvent(code, level, true));
}
