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
    return request(QStringLiteral("req_recognize"), {host, port, grammarStr, filePath, uploadPath}, REQ_RECOGNIZE_FAIL);
}

bool ANEWavRecorder::req_recognize_only(
    const QString &host, int port, const QString &grammarStr, const QString &uploadPath)
{
    return request(QStringLiteral("req_recognize_only"), {host, port, grammarStr, uploadPath}, REQ_RECOGNIZE_FAIL);
}

void ANEWavRecorder::onStatusHandler(const QString &code, const QString &level)
{
    for (const auto &type : {REQ_RECOGNIZE_SUCCESS, REQ_RECOGNIZE_FAIL, VU_METER}) {
        if (code == type.text)
            raise(CustomEvent(type, level, true));
    }
}
