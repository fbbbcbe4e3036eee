/*
 * Keeps a list of the files still awaited, tells when one has settled, and counts those who wait.
 */
#include "globals/ComingFiles.h"

#include <QFile>

ComingFiles &ComingFiles::instance()
{
    static auto *instance = new ComingFiles;
    return *instance;
}

void ComingFiles::add(const QString &path)
{
    m_paths.insert(path, QFile::exists(path));
}

void ComingFiles::settle(const QString &path)
{
    // Signals only for a path that was added, and after its removal, so a listener already finds
    // isComing() false.
    if (m_paths.remove(path))
        Q_EMIT settled(path);
}

bool ComingFiles::isComing(const QString &path) const
{
    // With a former version on disk, the file counts as coming until settle(). Without one, it
    // stops as soon as the file exists.
    return m_paths.contains(path) && (m_paths.value(path) || !QFile::exists(path));
}

ComingFiles::Wait::Wait(const QString &path, std::function<void()> call)
{
    // With this as context, the connection ends when the Wait is destroyed.
    connect(&instance(), &ComingFiles::settled, this, [path, call = std::move(call)](const QString &settled) {
        if (settled == path)
            call();
    });
    // Only the first to wait is announced here, and only the last to leave in the destructor.
    if (instance().m_waits++ == 0)
        Q_EMIT instance().waitingChanged(true);
}

ComingFiles::Wait::~Wait()
{
    if (--instance().m_waits == 0)
        Q_EMIT instance().waitingChanged(false);
}
