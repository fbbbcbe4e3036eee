#pragma once

#include <QFile>

/// How a failure begins when the device has no room left.
inline const QString DeviceFullError = QStringLiteral("DEVICE_FULL_ERROR");

/// A file that arrives piece by piece. It is written beside its target and takes the target's place when it is
/// complete; a broken-off one leaves the target as it was. Failures are thrown.
class IncomingFile
{
public:
    explicit IncomingFile(const QString &target);
    ~IncomingFile();
    IncomingFile(const IncomingFile &) = delete;
    IncomingFile &operator=(const IncomingFile &) = delete;

    void write(const QByteArray &piece);
    void moveIntoPlace();

private:
    const QString m_target;
    QFile m_file;
    bool m_isInPlace = false;
};
