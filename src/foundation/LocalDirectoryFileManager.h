#pragma once

#include <QFileInfo>

#include <functional>

/// Deletes files of the temporary and the log folder. Each operation stops at the first entry that can't be deleted as
/// a file, logs it and gives false.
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
