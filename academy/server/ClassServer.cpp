#include "server/ClassServer.h"

#include "server/AcademyDatabase.h"
#include "server/Connection.h"
#include "server/SampleAcademy.h"

#include <QDir>
#include <QLockFile>

ClassServer::ClassServer(Options options)
    : m_options(std::move(options))
{
    const QDir folder(m_options.folder);
    if (!folder.mkpath("files"))
        throw Refusal(m_options.folder + " can't be made");
    m_lock = std::make_unique<QLockFile>(folder.filePath("lock"));
    m_lock->setStaleLockTime(0);
    if (!m_lock->tryLock())
        throw Refusal("another class server uses " + m_options.folder);

    const QString database = folder.filePath("academy.db");
    makeSampleAcademy(database, {m_options.rows, folder.filePath("sound.times"), m_options.now().date()});
    m_database = std::make_unique<AcademyDatabase>(database);

    connect(&m_server, &QTcpServer::newConnection, this, &ClassServer::accept);
    if (!m_server.listen(m_options.host, m_options.port))
        throw Refusal(m_server.errorString());
}

ClassServer::~ClassServer() = default;

void ClassServer::accept()
{
    while (QTcpSocket *socket = m_server.nextPendingConnection()) {
        auto *connection = new Connection(
            socket, [this](const KXMessage &request) { return m_database->answer(request, m_options.now()); },
            QDir(m_options.folder).filePath("files"));
        connection->setParent(this);
    }
}
