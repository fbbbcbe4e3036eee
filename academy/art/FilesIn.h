#pragma once

#include <QStringList>

/// The files in these folders and below whose names fit, folder by folder and each in the order of its paths.
QStringList filesIn(const QStringList &folders, const QString &names);
