#pragma once

#include <QString>

/// Where a server answers.
struct ServerInfo {
    QString host;
    quint16 port = 0;
    QString rootPath = {};
    QString protocol = {};

    QString getServerURL() const;
    bool operator==(const ServerInfo &) const = default;
};
