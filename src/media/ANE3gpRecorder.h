#pragma once

#include "foundation/Setting.h"
#include "media/NativeExtension.h"

/// The port of the servers that take recordings.
inline Setting<int> recordServerPort{"record_port", 62001};

/// Records the learner into 3GP files and uploads them. The target hears "UPLOAD_SUCCESS", "UPLOAD_FAIL",
/// "REQ_RECOGNIZE_SUCCESS" and "REQ_RECOGNIZE_FAIL" as CustomEvents with a text.
class ANE3gpRecorder : public NativeExtension
{
public:
    static inline const QString EXTENSION_ID = QStringLiteral("com.pelorn.ane.ANE3gpRecorder");

    explicit ANE3gpRecorder(EventDispatcher *target = nullptr);

    bool start(const QString &path, int numChannels = 1, int bitRate = 16, int samplingRate = 16'000);
    /// The file is complete when this returns.
    void stop();
    /// The upload goes on when the recorder has gone. One that fails is tried again for as long as the application
    /// runs.
    bool upload3gp(const QString &host, int port, const QString &filePath, const QString &uploadPath);
    bool req_recognize(
        const QString &host, int port, const QString &grammarStr, const QString &filePath, const QString &uploadPath);

protected:
    void onStatusHandler(const QString &code, const QString &level) override;
};
