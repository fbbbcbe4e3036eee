#pragma once

#include <QHash>
#include <QObject>

#include <functional>

/// Files that are still on their way while the study runs already, and who can't go on without them.
class ComingFiles : public QObject
{
    Q_OBJECT

public:
    static ComingFiles &instance();

    void add(const QString &path);
    /// It is there or was given up.
    void settle(const QString &path);
    /// Not there yet, or only as it was before, but worth waiting for.
    bool isComing(const QString &path) const;

    /// One who waits for a file, as long as this lives. He is called once when it has settled.
    class Wait : public QObject
    {
    public:
        Wait(const QString &path, std::function<void()> call);
        ~Wait() override;
    };

Q_SIGNALS:
    void settled(const QString &path);
    /// Whether anybody waits.
    void waitingChanged(bool isWaiting);

private:
    QHash<QString, bool> m_paths; ///< whether a former version lies there
    int m_waits = 0;
};
