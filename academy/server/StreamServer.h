#pragma once

#include "server/Port.h"

/// Streams the films or recordings of a folder to players, over HTTP. They get the stretches that they ask for, so they
/// can jump.
class StreamServer : public Port
{
public:
    /// Port 0 picks a free one. Throws Refusal when it can't listen.
    StreamServer(const QString &folder, const QHostAddress &host, quint16 port);

    /// What a film's path is added to.
    QString address() const;
};
