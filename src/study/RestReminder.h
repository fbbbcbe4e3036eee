#pragma once

#include "study/Turn.h"

#include <QtQml/qqmlregistration.h>

/// Reminds a learner who is to answer and has not stirred for a while. Whatever he does takes the reminder away, and it
/// waits anew.
class RestReminder : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("a page has it")
    Q_PROPERTY(bool isShown MEMBER m_isShown NOTIFY changed FINAL)

public:
    explicit RestReminder(int restMs)
        : m_restMs(restMs)
    {
    }

    bool isShown() const { return m_isShown; }

    /// From now on the learner is to answer.
    void start();
    void stop();
    /// The learner is there.
    Q_INVOKABLE void touch();

Q_SIGNALS:
    void changed();

private:
    void show(bool isShown);

    const int m_restMs;
    bool m_isWatching = false;
    bool m_isShown = false;
    Turn m_rest;
};
