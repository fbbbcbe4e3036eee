#pragma once

#include "media/Microphone.h"
#include "media/native/NativeContext.h"
#include "media/native/RecordingRequests.h"

#include <QSaveFile>

/// Records the learner into a file and has recordings scored by the recognition server.
class NativeRecorder : public NativeContext
{
protected:
    NativeRecorder();

    /// The first two arguments of a request.
    static ServerInfo serverOf(const QVariantList &arguments);

    bool start(const QString &path, int rate);
    /// The file is complete when this returns.
    void stop();
    void recognize(const ServerInfo &server, const QString &words, const QString &filePath, const QString &uploadPath);
    virtual QByteArray fileOf(const std::vector<float> &samples, int rate) const = 0;

private:
    void hear(const std::vector<float> &samples);

    std::unique_ptr<Microphone> m_microphone; ///< while it records
    std::unique_ptr<QSaveFile> m_file;
    std::vector<float> m_samples;
    std::size_t m_measured = 0; ///< samples whose level was reported
    RecordingRequests m_recognitions;
};
