#pragma once

#include <QString>

/// One file to fetch. It is fetched while its target is missing or empty; one with a version also while the marker of
/// that version is missing.
struct DownloadData {
    QString SERVER_PATH;
    QString LOCAL_PATH;
    bool IS_OVERWRITE = false;
    QString Version = {};

    bool operator==(const DownloadData &) const = default;
};
