#pragma once

#include "server/AcademyFolder.h"
#include "server/Groups.h"
#include "server/Port.h"

#include <QDateTime>

#include <functional>
#include <memory>

class AcademyDatabase;
class QLockFile;

/// The class server for development: the sample academy's rows and files, over the application's protocol. It lives on
/// the event loop of its thread. Its folder is made when it is missing and holds the database and, below "files", what
/// clients may download.
class ClassServer : public QObject
{
public:
    struct Options {
        QString folder;
        QHostAddress host = QHostAddress::LocalHost;
        quint16 port = 0; ///< 0 picks a free one
        QString rows = academyFolder() + "/data"; ///< where the sample academy is described
        QString streamAddress = {}; ///< where films are streamed from
        std::function<QDateTime()> now = &QDateTime::currentDateTime;
    };

    /// Throws Refusal when it can't serve.
    explicit ClassServer(Options options);
    ~ClassServer() override;

    QHostAddress host() const { return m_port->serverAddress(); }
    quint16 port() const { return m_port->serverPort(); }

private:
    const Options m_options;
    std::unique_ptr<QLockFile> m_lock;
    std::unique_ptr<AcademyDatabase> m_database;
    Groups m_groups;
    std::unique_ptr<Port> m_port; ///< with its connections, which leave their groups
};
