#pragma once

#include <QDateTime>
#include <QPointer>

/// One pending binding: a property that gets a file as soon as the file is there. A property of an address type gets an
/// address, any other the text that a control takes.
class SetterFileInfo
{
public:
    SetterFileInfo(
        QObject *target, const QByteArray &property, const QString &path, qint64 minSize = 0, int waitSeconds = 30);

    /// One attempt; true when there is nothing left to do, also because the target has gone.
    bool callSetter();
    /// True while the file may still come. The window begins with the first attempt.
    bool checkWaiting() const;
    void clearRef() { m_objTarget.clear(); }

    const QString &fileName() const { return m_fileName; }
    qint64 fileSize() const { return m_fileSize; }
    QObject *objTarget() const { return m_objTarget; }
    const QByteArray &setFName() const { return m_setFName; }

    int waitingSecond;
    QDateTime firstCheckTime;

private:
    QPointer<QObject> m_objTarget;
    QByteArray m_setFName;
    QString m_path;
    QString m_fileName;
    qint64 m_fileSize;
};
