#pragma once

#include <QTcpServer>

/// Takes recordings and other files of learners, lists them and gives them back. All of it stays below one folder.
class RecordServer : public QTcpServer
{
public:
    /// Port 0 picks a free one. Throws Refusal when it can't listen.
    RecordServer(QString folder, const QHostAddress &host, quint16 port);

    QString pathOf(const QString &serverPath) const { return m_folder + '/' + serverPath; }

private:
    const QString m_folder;
};
