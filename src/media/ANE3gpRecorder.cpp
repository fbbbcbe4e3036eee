#include "media/ANE3gpRecorder.h"

ANE3gpRecorder::ANE3gpRecorder(EventDispatcher *target)
    : NativeExtension(EXTENSION_ID, target)
{
}

bool ANE3gpRecorder::start(const QString &path, int numChannels, int bitRate, int samplingRate)
{
    return call(QStringLiteral("start"), {path, numChannels, bitRate, samplingRate}).toBool();
}

void ANE3gpRecorder::stop()
{
    call(QStringLiteral("stop"));
}

bool ANE3gpRecorder::upload3gp(const QString &host, int port, const QString &filePath, const QString &uploadPath)
{
    return request(QStringLiteral("upload3gp"), {host, port, filePath, uploadPath}, QStringLiteral("UPLOAD_FAIL"));
}

bool ANE3gpRecorder::req_recognize(
    const QString &host, int port, const QString &grammarStr, const QString &filePath, const QString &uploadPath)
{
    return request(QStringLiteral("req_recognize"), {host, port, grammarStr, filePath, uploadPath},
        QStringLiteral("REQ_RECOGNIZE_FAIL"));
}

void ANE3gpRecorder::onStatusHandler(const QString &code, const QString &level)
{
    static const QStringList codes{QStringLiteral("UPLOAD_SUCCESS"), QStringLiteral("UPLOAD_FAIL"),
        QStringLiteral("REQ_RECOGNIZE_SUCCESS"), QStringLiteral("REQ_RECOGNIZE_FAIL")};
    if (codes.contains(code))
        raise(CustomEvent(code, level, true));
}
