#pragma once

#include "media/NativeExtension.h"

/// Plays recordings: local files and "http" addresses. Times are in milliseconds. The target hears "COMPLETION".
/// Not used by the application.
class ANE3gpPlayer : public NativeExtension
{
public:
    static inline const QString EXTENSION_ID = QStringLiteral("com.pelorn.ane.ANE3gpPlayer");

    explicit ANE3gpPlayer(EventDispatcher *target = nullptr)
        : NativeExtension(EXTENSION_ID, target)
    {
    }

    bool initPlayer(const QString &path) { return call(QStringLiteral("initPlayer"), {path}).toBool(); }
    void releasePlayer() { call(QStringLiteral("releasePlayer")); }
    void stopPlayer() { call(QStringLiteral("stopPlayer")); }
    bool start() { return call(QStringLiteral("start")).toBool(); }
    bool pause() { return call(QStringLiteral("pause")).toBool(); }
    bool isPlaying() { return call(QStringLiteral("isPlaying")).toBool(); }
    double getDuration() { return call(QStringLiteral("getDuration")).toDouble(); }
    /// After the end it is that of the end.
    double getCurrentPosition() { return call(QStringLiteral("getCurrentPosition")).toDouble(); }
    bool seek(int msec) { return call(QStringLiteral("seek"), {msec}).toBool(); }

protected:
    void onStatusHandler(const QString &code, const QString &level) override;
};
