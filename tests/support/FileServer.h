#pragma once

#include "support/ScriptedServer.h"

/// A server of made-up files: each path has bytes of its own, and an unknown one ends the connection.
class FileServer : public ScriptedServer
{
public:
    FileServer();

    static QByteArray contentOf(const QString &path, int version = 1);

    QHash<QString, int> versions; ///< of files that are no longer what they were
    QHash<QString, QByteArray> contents; ///< of files that are not made up
    QStringList missing;
    QStringList unanswered;
    QStringList withoutLength; ///< files whose reply nobody can use
    bool isSilent = false;
    /// Also answers what was asked meanwhile.
    void speakAgain();
    /// Every so many files the connection breaks in the middle of one, twice at most in the same; 0 = never.
    int breaksAtEvery = 0;
    QStringList asked; ///< the paths, in order

private:
    void answer(QTcpSocket &socket, const KXMessage &request);
    void send(QTcpSocket &socket, const QString &path);

    QList<std::pair<QTcpSocket *, QString>> m_unanswered;
};
