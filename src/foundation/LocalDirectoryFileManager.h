#pragma once

#include <QFileInfo>

#include <functional>

/// Deletes files and folders in the temporary and the log folder. What can't be deleted is logged and stays, and the
/// operation gives false.
class LocalDirectoryFileManager
{
public:
    LocalDirectoryFileManager();

    bool deleteAllTemporaryFiles() const;
    bool deleteAllLogFiles() const;
    /// Those created before the day that lies this many days before today.
    bool deleteLogFilesByCreateDate(int days) const;
    /// All files, or those with exactly this extension.
    bool deleteLocalFiles(const QString &folder, const QString &extension) const;

private:
    static bool deleteFiles(const QString &folder, const std::function<bool(const QFileInfo &)> &selected);

    const QString TEMP_DIRECTORY;
    const QString LOG_DIRECTORY;
};
