#pragma once

#include "link/KXMessage.h"

#include <QFile>
#include <QTcpSocket>

#include <functional>

/// One client's connection. It greets, reads frames, and answers one request after another; whatever breaks the rules
/// or can't be done ends this connection and no other.
class Connection : public QObject
{
public:
    /// Gives the reply to a request, or throws.
    using Answer = std::function<KXMessage(const KXMessage &)>;

    /// Takes the socket over and dies with it.
    Connection(QTcpSocket *socket, Answer answer, QString files);

private:
    void read();
    void handle(const KXMessage &request);
    void startDownload(const QString &filePath);
    void continueDownload();
    void end(const QString &reason);

    QTcpSocket &m_socket;
    const Answer m_answer;
    const QString m_files;
    QByteArray m_unread;
    QFile m_download;
    qint64 m_remaining = 0; ///< bytes of the download that are still to be sent
};
