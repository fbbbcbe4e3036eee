#pragma once

#include "foundation/Clock.h"
#include "globals/SetterFileInfo.h"

/// Gives controls their downloaded files, which may come while the screen already stands. It looks twice a second, and
/// only while something is pending.
class FileWatcher : public QObject
{
    Q_OBJECT

public:
    static FileWatcher &instance();

    /// Binds at once or waits for the file.
    void addSetter(SetterFileInfo info);
    void addSetterBy(
        QObject *target, const QByteArray &property, const QString &path, qint64 minSize = 0, int waitSeconds = 30);

    qsizetype pending() const { return m_pending.size(); }

Q_SIGNALS:
    /// A download has ended. Who waited for its files too long may look again.
    void filesCame();

private:
    void look();

    QList<SetterFileInfo> m_pending;
    Clock::Timer m_timer = 0;
};
