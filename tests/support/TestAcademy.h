#pragma once

#include "foundation/ServerInfo.h"
#include "server/ClassServer.h"
#include "server/Database.h"

#include <QTemporaryDir>

/// The real class server in the test's own process, with the sample academy on a fresh folder. Requests of the
/// SQLExecutor go to it, and its time is that of the application's clock: put a MovedClock in place before it.
class TestAcademy
{
public:
    TestAcademy();

    ServerInfo serverInfo() const { return {"127.0.0.1", m_port}; }
    /// From now on nobody answers.
    void fall() { m_server.reset(); }
    /// It is back, with all that it had.
    void rise() { m_server = serve(m_port); }
    /// Where files for download lie: a server path such as "/data/a.png" is "data/a.png" below it.
    QString filesFolder() const { return m_folder.filePath("files"); }

    /// The first value that a statement finds in the academy's database; empty without one.
    QString value(const QString &sql, const QVariantList &values = {});
    /// Changes the academy behind the application's back.
    void change(const QString &sql, const QVariantList &values = {});

private:
    std::unique_ptr<ClassServer> serve(quint16 port) const;

    QTemporaryDir m_folder;
    std::unique_ptr<ClassServer> m_server;
    const quint16 m_port;
    Database m_database;
};
