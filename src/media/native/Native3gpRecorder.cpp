#include "media/native/Native3gpRecorder.h"

#include "media/native/ThreeGpFile.h"

Native3gpRecorder::Native3gpRecorder()
{
    // a learner speaks in one channel, and the format has no bits per sample
    offer(QStringLiteral("start"), [this](const QVariantList &arguments) {
        return start(arguments.value(0).toString(), arguments.value(3).toInt());
    });
    offer(QStringLiteral("upload3gp"), [this](const QVariantList &arguments) {
        upload(serverOf(arguments), arguments.value(2).toString(), arguments.value(3).toString());
        return true;
    });
}

QByteArray Native3gpRecorder::fileOf(const std::vector<float> &samples, int rate) const
{
    return toThreeGp(samples, rate);
}

void Native3gpRecorder::upload(const ServerInfo &server, const QString &filePath, const QString &uploadPath)
{
    KXMessage question(QStringLiteral("existsFile"));
    question.put(QStringLiteral("filePath"), uploadPath);
    RecordingRequests::toTeachers().add(
        {server, filePath, uploadPath, question, QStringLiteral("strRet"), QStringLiteral("true")},
        [self = QPointer(this)](bool isThere, const QString &text) {
            if (self)
                self->report(isThere ? QStringLiteral("UPLOAD_SUCCESS") : QStringLiteral("UPLOAD_FAIL"), text);
        });
}
