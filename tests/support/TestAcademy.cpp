#include "support/TestAcademy.h"

#include "foundation/Clock.h"
#include "link/SQLExecutor.h"

TestAcademy::TestAcademy()
    : m_server(serve(0))
    , m_port(m_server->port())
    , m_database(m_folder.filePath("academy.db"), Database::Access::ReadWrite)
{
    SQLExecutor::getInstance().setServerInfo(serverInfo());
}

std::unique_ptr<ClassServer> TestAcademy::serve(quint16 port) const
{
    return std::make_unique<ClassServer>(
        ClassServer::Options{.folder = m_folder.path(), .port = port, .now = [] { return Clock::instance().now(); }});
}

QString TestAcademy::value(const QString &sql, const QVariantList &values)
{
    m_database.setNow(Clock::instance().now());
    Statement statement(m_database, sql, values);
    return statement.next() ? statement.text(0) : QString();
}

void TestAcademy::change(const QString &sql, const QVariantList &values)
{
    value(sql, values);
}
