#pragma once

#include "shell/Editions.h"
#include "shell/ExecuteArgs.h"

#include <QObject>

inline Setting<QString> machine{"machine", "MOBILE"};

/// From the hub's call to the first request: takes its values, looks at the device's space and network, and then either
/// starts with the values or hands over to the hub.
class StartUp : public QObject
{
    Q_OBJECT

public:
    using QObject::QObject;

    /// Before anything else: machine, folders, code table, the upload of the log.
    void initialize();
    /// The first call with values counts; later ones are ignored.
    void externalInvokeListener(const QString &invocation);
    /// Checks the device and decides, once.
    void resourceDownComplete();

    const ExecuteArgs &executeArgs() const { return m_executeArgs; }
    const Edition &edition() const { return m_edition; }
    /// Whether an earlier start has brought all shared resources.
    bool isResourceDownComplete() const { return m_isResourceDownComplete; }

    /// Whole mebibytes; the first start needs more of them.
    static bool isSpaceEnough(double freeMebibytes, bool isResourceDownComplete);

Q_SIGNALS:
    /// The values are taken, the class server is known.
    void started();
    void exitWanted();

private:
    void checkSpace();
    static bool checkNetwork();
    void runLearningTools();
    void handOver();
    void invokeAppStart(const QStringList &values);
    static void noSleep();
    void logWriteListener(const QStringList &lines) const;

    QStringList m_argv;
    ExecuteArgs m_executeArgs;
    Edition m_edition;
    bool m_isResourceDownComplete = false;
};
