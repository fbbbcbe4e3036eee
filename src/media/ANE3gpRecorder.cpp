/*
 * Hands the start and stop of a recording and the uploads to the native extension by function
 * name. What became of an upload comes later as a status code, which onStatusHandler turns into a
 * CustomEvent.
 */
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
    return request(QStringLiteral("upload3gp"), {host, port, filePath, uploadPath}, UPLOAD_FAIL);
}

bool ANE3gpRecorder::req_recognize(
    const QString &host, int port, const QString &grammarStr, const QString &filePath, const QString &uploadPath)
{
    return request(QStringLiteral("req_recognize"), {host, port, grammarStr, filePath, uploadPath}, REQ_RECOGNIZE_FAIL);
}

void ANE3gpRecorder::onStatusHandler(const QString &code, const QString &level)
{
    // level becomes the text of the event; a code that is none of these four raises nothing.
    for (const auto &type : {UPLOAD_SUCCESS, UPLOAD_FAIL, REQ_RECOGNIZE_SUCCESS, REQ_RECOGNIZE_FAIL}) {
        if (code == type.text)
            raise(CustomEvent(type, level, true));
    }
}
