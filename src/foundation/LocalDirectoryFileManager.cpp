/*
 * Empties folders or deletes a selection of what lies directly in them. The public methods differ
 * just in the folder and in the test that they hand to deleteFiles(), which lists the entries,
 * tries each selected one and sums up the outcome. Chosen subfolders go with all their contents.
 */
#include "foundation/LocalDirectoryFileManager.h"

#include "foundation/AppDirInfoExtend.h"
#include "foundation/Clock.h"
#include "foundation/Log2File.h"

#include <QDir>

namespace
{

/// Of a link only the link itself.
bool deleteEntry(const QFileInfo &entry)
{
    // isDir() is also true for a link to a folder, and removing that recursively would empty the
    // folder it points to.
    if (entry.isDir() && !entry.isSymLink())
        return QDir(entry.filePath()).removeRecursively();
    return QFile::remove(entry.filePath());
}

} // namespace

LocalDirectoryFileManager::LocalDirectoryFileManager()
    : TEMP_DIRECTORY(AppDirInfoExtend::instance().tmp())
    , LOG_DIRECTORY(AppDirInfoExtend::instance().log())
{
}

bool LocalDirectoryFileManager::deleteAllTemporaryFiles() const
{
    return deleteLocalFiles(TEMP_DIRECTORY, {});
}

bool LocalDirectoryFileManager::deleteAllLogFiles() const
{
    return deleteLocalFiles(LOG_DIRECTORY, {});
}

bool LocalDirectoryFileManager::deleteLogFilesByCreateDate(int days) const
{
    // Counts from the start of the day: with 7 days on 20 March the limit is 13 March 00:00, so an
    // entry of 12 March 23:59 goes and one of 13 March stays.
    const QDateTime threshold = Clock::instance().now().date().addDays(-days).startOfDay();
    return deleteFiles(LOG_DIRECTORY, [&threshold](const QFileInfo &entry) {
        // Not every file system records a time of creation; the last change then stands in for it.
        const QDateTime created = entry.birthTime().isValid() ? entry.birthTime() : entry.lastModified();
        return created < threshold;
    });
}

bool LocalDirectoryFileManager::deleteLocalFiles(const QString &folder, const QString &extension) const
{
    return deleteFiles(folder, [&extension](const QFileInfo &entry) {
        return extension.isEmpty() || (entry.fileName().contains(u'.') && entry.suffix() == extension);
    });
}

bool LocalDirectoryFileManager::deleteFiles(
    const QString &folder, const std::function<bool(const QFileInfo &)> &selected)
{
    const QDir directory(folder);
    // A missing folder counts as a failure, an empty one as done.
    if (!directory.exists())
        return false;
    // Hidden and system entries are listed too, so that none stays unseen. Without NoDotAndDotDot
    // the list would hold the folder itself and its parent.
    const auto entries =
        directory.entryInfoList(QDir::Files | QDir::Dirs | QDir::Hidden | QDir::System | QDir::NoDotAndDotDot);
    bool isDone = true;
    for (const QFileInfo &entry : entries) {
        // One failure doesn't end the loop; the other entries are still tried.
        if (selected(entry) && !deleteEntry(entry)) {
            Log2File::getInstance().error("LocalDirectoryFileManager", QStringLiteral("kept ") + entry.filePath());
            isDone = false;
        }
    }
    return isDone;
}
