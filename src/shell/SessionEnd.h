#pragma once

#include <QObject>

/// Hears that the learner logs out or switches the device off: the desktop asks, or the system sends signals.
class SessionEnd : public QObject
{
    Q_OBJECT

public:
    SessionEnd();

Q_SIGNALS:
    void came();
};
