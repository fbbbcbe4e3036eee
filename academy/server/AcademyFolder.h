#pragma once

#include <QString>

/// The folder of the academy's own files in the sources. Only its own source knows where that is, so that a second
/// checkout need not compile whoever asks.
QString academyFolder();
