/*
 * Sets up a class server in one folder: lock, sample database, then the port. Each socket gets a
 * connection that offers requests to the groups first and otherwise has them answered from the
 * shared database.
 */
#include "server/ClassServer.h"

#include "server/AcademyDatabase.h"
#include "server/Connection.h"
#include "server/SampleAcademy.h"

#include <QDir>
#include <QLockFile>

namespace
{

/// A client that may also be in a group.
class ClassConnection : public Connection
{
public:
    ClassConnection(QTcpSocket *socket, Answer answer, const QString &files, Groups &groups)
        : Connection(socket, std::move(answer), files)
        , m_groups(groups)
    {
    }
    // Otherwise a group would keep a connection that is gone.
    ~ClassConnection() override { m_groups.leave(*this); }

private:
    void handle(const KXMessage &request) override
    {
        if (!m_groups.handle(*this, request))
            Connection::handle(request);
    }

    Groups &m_groups;
};

} // namespace

ClassServer::ClassServer(Options options)
    : m_options(std::move(options))
{
    const QDir folder(m_options.folder);
    if (!folder.mkpath("files"))
        throw Refusal(m_options.folder + " can't be made");
    m_lock = std::make_unique<QLockFile>(folder.filePath("lock"));
    // With 0 the lock never counts as stale through age, however long the server runs.
    m_lock->setStaleLockTime(0);
    if (!m_lock->tryLock())
        throw Refusal("another class server uses " + m_options.folder);

    // Touched only once the lock is held.
    const QString database = folder.filePath("academy.db");
    makeSampleAcademy(
        database, {m_options.rows, folder.filePath("sound.times"), m_options.now().date(), m_options.streamAddress});
    m_database = std::make_unique<AcademyDatabase>(database);

    // Opened last, since answering needs the database.
    m_port = std::make_unique<Port>(m_options.host, m_options.port, [this](QTcpSocket *socket) {
        const auto answer = [this](const KXMessage &request) { return m_database->answer(request, m_options.now()); };
        return new ClassConnection(socket, answer, QDir(m_options.folder).filePath("files"), m_groups);
    });
}

ClassServer::~ClassServer() = default;
