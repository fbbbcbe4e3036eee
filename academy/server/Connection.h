#pragma once

#include "link/KXMessage.h"
#include "server/SentFile.h"

#include <QSaveFile>
#include <QTcpSocket>

#include <functional>
#include <memory>

/// One client's connection. It greets, reads frames, and answers one request after another. The next one waits until
/// the client has taken the answer, so that others get their turn; whatever breaks the rules or can't be done ends this
/// connection and no other.
class Connection : public QObject
{
public:
    /// Gives the reply to a request, or throws.
    using Answer = std::function<KXMessage(const KXMessage &)>;

    /// Takes the socket over and dies with it.
    Connection(QTcpSocket *socket, Answer answer, QString files);

    /// Who takes nothing of what others send him loses his connection.
    void send(const KXMessage &message) const;

protected:
    virtual void handle(const KXMessage &request);
    /// Announces a file below the folder of files and sends its bytes behind the reply.
    void sendFile(KXMessage reply, const QString &filePath);
    /// The next bytes are a file's own, not a message; then the call is made.
    void receiveFile(const QString &path, qint64 length, std::function<void()> then);
    const QString &files() const { return m_files; }

private:
    void read();
    /// These two are false while bytes are missing.
    bool takeRequest();
    bool takeUpload();
    void end(const QString &reason);

    QTcpSocket &m_socket;
    const Answer m_answer;
    const QString m_files;
    SentFile m_download;
    std::unique_ptr<QSaveFile> m_upload;
    qint64 m_missing = 0; ///< bytes of the upload that are still to come
    std::function<void()> m_afterUpload;
    bool m_hasEnded = false;
};
