#pragma once

#include "foundation/Setting.h"
#include "media/NativeExtension.h"

/// Where recordings of speech are scored.
inline Setting<QString> recognitionServerHost{"recognition_server", QStringLiteral("127.0.0.1")};
inline Setting<int> recognitionServerPort{"recognition_port", 63001};

/// Records the learner into WAV files and has them scored. The target hears CustomEvents: "VU_METER" twenty times a
/// second with a level from "1" for silence to "13", and for each request one "REQ_RECOGNIZE_SUCCESS" or
/// "REQ_RECOGNIZE_FAIL". The text of a success has "0" in its first line and in its third a whole number from 0 to 100
/// for each expected word.
class ANEWavRecorder : public NativeExtension
{
public:
    static inline const QString EXTENSION_ID = QStringLiteral("com.pelorn.ane.ANEWavRecorder");

    explicit ANEWavRecorder(EventDispatcher *target = nullptr);

    bool start(const QString &path, int samplingRate = 16'000);
    /// The file is complete when this returns.
    void stop();
    bool req_recognize(
        const QString &host, int port, const QString &grammarStr, const QString &filePath, const QString &uploadPath);
    /// For a recording that the server has already.
    bool req_recognize_only(const QString &host, int port, const QString &grammarStr, const QString &uploadPath);

protected:
    void onStatusHandler(const QString &code, const QString &level) override;
};
