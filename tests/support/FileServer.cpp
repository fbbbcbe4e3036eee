#include "support/FileServer.h"

FileServer::FileServer()
    : ScriptedServer([this](QTcpSocket &socket, const KXMessage &request) { answer(socket, request); })
{
}

QByteArray FileServer::contentOf(const QString &path, int version)
{
    const QByteArray seed = path.toUtf8() + " " + QByteArray::number(version) + "\n";
    return seed.repeated(1 + qHash(path, 7) % 2000);
}

void FileServer::answer(QTcpSocket &socket, const KXMessage &request)
{
    const QString path = request.text("filePath");
    asked.append(path);
    if (unanswered.contains(path))
        return;
    if (isSilent)
        m_unanswered.append({&socket, path});
    else
        send(socket, path);
}

void FileServer::speakAgain()
{
    isSilent = false;
    for (const auto &[socket, path] : std::exchange(m_unanswered, {})) {
        if (socket->state() == QAbstractSocket::ConnectedState)
            send(*socket, path);
    }
}

void FileServer::send(QTcpSocket &socket, const QString &path)
{
    if (missing.contains(path))
        return socket.disconnectFromHost();
    const QByteArray content = contents.value(path, contentOf(path, versions.value(path, 1)));
    KXMessage reply("download");
    reply.put("fileLength", withoutLength.contains(path) ? -1 : content.size());
    socket.write(reply.getBytes());
    if (breaksAtEvery > 0 && asked.size() % breaksAtEvery == 0 && asked.count(path) < 3) {
        socket.write(content.left(content.size() / 2));
        socket.disconnectFromHost();
        return;
    }
    socket.write(content);
}
