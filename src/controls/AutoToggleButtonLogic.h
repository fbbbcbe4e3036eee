#pragma once

#include "foundation/Clock.h"

#include <QtQml/qqmlregistration.h>

/// Blinks a few times, or until it is told to stop.
class AutoToggleButtonLogic : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int toggleCount MEMBER toggleCount)
    Q_PROPERTY(bool noStop MEMBER noStop)
    Q_PROPERTY(bool isDark READ isDark NOTIFY isDarkChanged)

public:
    using QObject::QObject;

    Q_INVOKABLE void startToggle();
    Q_INVOKABLE void stopToggle();
    bool isDark() const { return m_isDark; }

    int toggleCount = 3; ///< one more dark phase ends the blinking
    bool noStop = false;

Q_SIGNALS:
    void isDarkChanged();

private:
    void turn();
    void show(bool isDark);

    Clock::Timer m_timer = 0;
    int m_phases = 0;
    bool m_isDark = false;
};
