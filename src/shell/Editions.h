#pragma once

#include "foundation/Setting.h"

#include <QString>

/// The hosts that the hub names for the second edition, parted by blanks.
inline Setting<QString> secondHosts{"second_hosts", {}};
/// Its own class server is one of them, unless both editions have the same.
inline Setting<QString> secondClassServer{"second_class_server", "127.0.0.1"};

/// Where one edition of the application finds its class server and its update.
struct Edition {
    QString studyType; ///< of its row in the table of versions
    QString classServer;
    QString storePage;

    /// That of the host which the hub has passed. Its port stays the hub's.
    static Edition ofHost(const QString &host);
};

/// How the hub is called that starts an application with this file name.
struct Hub {
    QString scheme;
    QString storeLink;

    static Hub ofApplication(const QString &fileName);
};

/// Eleven values as the hub would pass them, parted by blanks, for developers who start without one.
inline const Setting<QString> developArguments{"develop_arguments", {}};
