#pragma once

#include "media/NativeExtension.h"

/// Plays sounds on desktop machines. Times are in milliseconds, volumes from 0 to 1000; 1 is the usual speed. The
/// target hears "COMPLETION". Not used by the application.
class ANESoundPlayer : public NativeExtension
{
public:
    static inline const QString EXTENSION_ID = QStringLiteral("com.pelorn.ane.ANESoundPlayer");

    explicit ANESoundPlayer(EventDispatcher *target = nullptr);

    bool open(const QString &filep);
    bool close() { return ask(QStringLiteral("Close")).toBool(); }
    bool stop() { return ask(QStringLiteral("Stop")).toBool(); }
    bool play() { return ask(QStringLiteral("Play")).toBool(); }
    bool pause() { return ask(QStringLiteral("Pause")).toBool(); }
    bool resume() { return ask(QStringLiteral("Resume")).toBool(); }
    double getLength() { return ask(QStringLiteral("GetLength")).toDouble(); }
    /// After the end it is that of the end.
    double getPosition() { return ask(QStringLiteral("GetPosition")).toDouble(); }
    bool seek(double nPosition) { return ask(QStringLiteral("Seek"), {nPosition}).toBool(); }
    bool setSpeed(double nSpeed) { return ask(QStringLiteral("SetSpeed"), {nSpeed}).toBool(); }
    bool setVolume(double nVolume) { return ask(QStringLiteral("SetVolume"), {nVolume}).toBool(); }
    double getVolume() { return ask(QStringLiteral("GetVolume")).toDouble(); }

    /// Since the epoch, less what the local time is ahead of universal time.
    static double currentTimeMillis();

protected:
    void onStatusHandler(const QString &code, const QString &level) override;

private:
    /// Sends this player's identity first.
    QVariant ask(const QString &function, const QVariantList &arguments = {}) const;

    const QString soundID;
};
