/*
 * Answers the commands of learners, with a RecordConnection for each socket whose handle() picks
 * the work by the command's name. Folder commands are answered at once. Uploads and conversions go
 * on in a callback that is handed to receiveFile, while scoring and keeping go to the server's
 * pool. The connections share the scorer, the keeper and the pool with the server by reference.
 */
#include "server/RecordServer.h"

#include "foundation/Background.h"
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
    RecordConnection(QTcpSocket *socket, const QString &folder, const RecordServer::Scorer &scorer,
        const RecordServer::Keeper &keeper, QThreadPool &work)
        : Connection(socket, {}, folder)
        , m_scorer(scorer)
        , m_keeper(keeper)
        , m_work(work)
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
            const QString path = below(request.text("uploadPath"));
            // The path is resolved before anything is received, so one that leaves the folder is
            // refused first. The callback holds its own copy because the request is only a
            // reference.
            receiveFile(path, request.text("fileLength").toLongLong(), [this, path] { keep(path); });
        } else if (cmd == "convert") {
            convert(request);
        } else if (cmd == "download") {
            Connection::handle(request);
        } else if (cmd == "recognize" && m_scorer) {
            // Without a scorer this falls through to the refusal, as if the command didn't exist.
            recognize(below(request.text("filePath")), wordsOf(request.text("words")));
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
        // receiveFile gets the full path, but the reply and sendFile get the one relative to the
        // folder. For "a.b.wav" the ext is "wav".
        receiveFile(below(path), request.text("fileLength").toLongLong(), [this, name, path] {
            KXMessage reply("converted_file");
            reply.put("prefix", "converted");
            reply.put("ext", name.section('.', -1));
            reply.put("fileName", name);
            reply.put("filePath", path);
            sendFile(reply, path);
        });
    }

    /// Only blanks part words, as who asks counts them, and a text without words has one that nobody knows.
    static QStringList wordsOf(const QString &text)
    {
        // "good  day" gives two words despite the double blank. An empty text gives one empty
        // word, so the scorer is never asked about an empty list.
        const QStringList words = text.split(' ', Qt::SkipEmptyParts);
        return words.isEmpty() ? QStringList(QString()) : words;
    }

    void keep(const QString &path)
    {
        // An empty std::function counts as false, so without a keeper nothing is queued. The job
        // takes a copy of the keeper and needs nothing of this connection.
        if (m_keeper)
            m_work.start([keeper = m_keeper, path] { keeper(path); });
    }

    void recognize(const QString &recording, const QStringList &words)
    {
        inBackground(
            this, [scorer = m_scorer, recording, words] { return scorer(recording, words); },
            [this, words](const QList<int> &scores) { answer("recognize", "result", resultOf(words, scores)); },
            m_work);
    }

    /// The status, the words and their scores, a line for each.
    static QString resultOf(const QStringList &words, const QList<int> &scores)
    {
        // Scores belong to words by position, so a list of another length, such as the empty one
        // for a missing recording, becomes status 1. "good" and "day" with 80 and 95 give "0",
        // "good day" and "80 95" on three lines.
        if (scores.size() != words.size())
            return "1\nnothing to recognize";
        QStringList numbers;
        for (const int score : scores)
            numbers.append(QString::number(score));
        return QStringList{"0", words.join(' ').simplified(), numbers.join(' ')}.join('\n');
    }

    void answer(const QString &cmd, const QString &key, const QString &value)
    {
        KXMessage reply(cmd);
        reply.put(key, value);
        send(reply);
    }

    QString below(const QString &path) const
    {
        // An empty path means the folder itself. It has to be told apart first, because an empty
        // result of pathBelow stands for a refused path.
        const QString safe = path.isEmpty() ? files() : pathBelow(files(), path);
        if (safe.isEmpty())
            throw Refusal("a path that leaves the folder: " + path);
        return safe;
    }

    static qint64 usageOf(const QString &path)
    {
        // A file counts with its own size, a folder with that of the files at every depth below
        // it, and a path that doesn't exist gives 0.
        qint64 bytes = QFileInfo(path).isFile() ? QFileInfo(path).size() : 0;
        for (QDirIterator found(path, QDir::Files, QDirIterator::Subdirectories); found.hasNext();)
            bytes += QFileInfo(found.next()).size();
        return bytes;
    }

    const RecordServer::Scorer &m_scorer;
    const RecordServer::Keeper &m_keeper;
    QThreadPool &m_work;
};

} // namespace

// Port is built first and listens before the members below exist. The lambda may still use them,
// because it runs only when newConnection comes, after this constructor.
RecordServer::RecordServer(QString folder, const QHostAddress &host, quint16 port, Scorer scorer, Keeper keeper)
    : Port(host, port,
        [this](QTcpSocket *socket) { return new RecordConnection(socket, m_folder, m_scorer, m_keeper, m_work); })
    , m_folder(std::move(folder))
    , m_scorer(std::move(scorer))
    , m_keeper(std::move(keeper))
{
    // One thread is what keeps the promise that scorer and keeper are called once at a time.
    m_work.setMaxThreadCount(1);
    QDir().mkpath(m_folder);
}
