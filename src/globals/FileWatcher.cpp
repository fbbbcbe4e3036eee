#include "globals/FileWatcher.h"

#include "foundation/UtilApi.h"

namespace
{

constexpr int Period = 500;

/// True when the binding is over. What fails in one binding ends that one only.
bool isOver(SetterFileInfo &info)
{
    try {
        return info.callSetter() || !info.checkWaiting();
    } catch (const std::exception &error) {
        UtilApi::tracelog("ERROR", QStringLiteral("FileWatcher - timerEventHandler ") + error.what());
        return true;
    }
}

} // namespace

FileWatcher &FileWatcher::instance()
{
    static auto *instance = new FileWatcher;
    return *instance;
}

void FileWatcher::addSetter(SetterFileInfo info)
{
    if (info.callSetter())
        return;
    m_pending.append(std::move(info));
    if (m_timer == 0)
        m_timer = Clock::instance().every(Period, this, [this] { look(); });
}

void FileWatcher::addSetterBy(
    QObject *target, const QByteArray &property, const QString &path, qint64 minSize, int waitSeconds)
{
    addSetter(SetterFileInfo(target, property, path, minSize, waitSeconds));
}

void FileWatcher::look()
{
    // a property's listeners may add further bindings, so the list is walked by position
    for (qsizetype i = 0; i < m_pending.size();) {
        SetterFileInfo info = m_pending.at(i);
        if (isOver(info))
            m_pending.removeAt(i);
        else
            ++i;
    }
    if (m_pending.isEmpty())
        Clock::instance().cancel(m_timer);
}
