#pragma once

#include "foundation/Setting.h"

/// Where the application keeps what only it uses: log, local settings, on desktops also all that it downloads.
QString applicationStorageFolder();
/// The user's documents folder; on tablets all downloads lie below it.
QString documentsFolder();

/// Empty = the platform's own folder.
inline Setting<QString> applicationStorageSetting{"application_storage_folder", {}};
inline Setting<QString> documentsSetting{"documents_folder", {}};
