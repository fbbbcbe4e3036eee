#include "server/RecordServer.h"

#include "foundation/SafePath.h"
#include "server/Connection.h"
#include "server/Database.h"

#include <QDir>
#include <QDirIterator>

namespace
{

/// One learner's connection to the record server.
class RecordConnection : public Connection
{
public:
    RecordConnection(QTcpSocket *socket, const QString &folder)
        : Connection(socket, {}, folder)
    {
    }

private:
    void handle(const KXMessage &request) override
    {
        const QString &cmd = request.getCmd();
        if (cmd == "createDirs") {
            answer(cmd, "strRet", QDir().mkpath(below(request.text("dirPath"))) ? "true" : "false");
        } else if (cmd == "listFiles") {
            answer(cmd, "strFiles", QDir(below(request.text("dirPath"))).entryList(QDir::Files).join('|'));
        } else if (cmd == "existsFile") {
            answer(cmd, "strRet", QFile::exists(below(request.text("filePath"))) ? "true" : "false");
        } else if (cmd == "getDiskUsage") {
            answer(cmd, "lUsage", QString::number(usageOf(below(request.text("filePath")))));
        } else if (cmd == "upload") {
            receiveFile(below(request.text("uploadPath")), request.text("fileLength").toLongLong(), [] {});
        } else if (cmd == "convert") {
            convert(request);
        } else if (cmd == "download") {
            Connection::handle(request);
        } else {
            throw Refusal("unknown command " + cmd);
        }
    }

    /// This server knows no other formats: a file comes back as it was.
    void convert(const KXMessage &request)
    {
        const QString name = safeFileName(request.text("fileName"));
        const QString path = "converted/" + name;
        QDir().mkpath(below("converted"));
        receiveFile(below(path), request.text("fileLength").toLongLong(), [this, name, path] {
            KXMessage reply("converted_file");
            reply.put("prefix", "converted");
            reply.put("ext", name.section('.', -1));
            reply.put("fileName", name);
            reply.put("filePath", path);
            sendFile(reply, path);
        });
    }

    void answer(const QString &cmd, const QString &key, const QString &value)
    {
        KXMessage reply(cmd);
        reply.put(key, value);
        send(reply);
    }

    QString below(const QString &path) const
    {
        const QString safe = path.isEmpty() ? files() : pathBelow(files(), path);
        if (safe.isEmpty())
            throw Refusal("a path that leaves the folder: " + path);
        return safe;
    }

    static qint64 usageOf(const QString &path)
    {
        qint64 bytes = QFileInfo(path).isFile() ? QFileInfo(path).size() : 0;
        for (QDirIterator found(path, QDir::Files, QDirIterator::Subdirectories); found.hasNext();)
            bytes += QFileInfo(found.next()).size();
        return bytes;
    }
};

} // namespace

RecordServer::RecordServer(QString folder, const QHostAddress &host, quint16 port)
    : m_folder(std::move(folder))
{
    QDir().mkpath(m_folder);
    connect(this, &QTcpServer::newConnection, this, [this] {
        while (QTcpSocket *socket = nextPendingConnection())
            (new RecordConnection(socket, m_folder))->setParent(this);
    });
    if (!listen(host, port))
        throw Refusal(errorString());
}
