#pragma once

#include "media/native/NativeRecorder.h"

/// Recordings as 3GP files, which it also brings to the record server.
class Native3gpRecorder : public NativeRecorder
{
public:
    Native3gpRecorder();

private:
    QByteArray fileOf(const std::vector<float> &samples, int rate) const override;
    void upload(const ServerInfo &server, const QString &filePath, const QString &uploadPath);
};
