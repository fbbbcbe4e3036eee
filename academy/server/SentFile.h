#pragma once

#include <QFile>

class QTcpSocket;

/// A file on its way to a client, in pieces, so that other clients get their turn. Failures are thrown.
class SentFile
{
public:
    /// Links are resolved, so that none leads out of the folder.
    void open(const QString &folder, const QString &path);
    /// What is sent of it; all unless this is called.
    void choose(qint64 from, qint64 count);
    bool isOpen() const { return m_file.isOpen(); }
    qint64 remaining() const { return m_remaining; }

    /// Hands over as much as the socket should hold. Called again whenever it has written; closes at the end.
    void goOn(QTcpSocket &socket);
    void close();

private:
    QFile m_file;
    qint64 m_remaining = 0;
};
