#pragma once

#include "link/QueryResultEntity.h"
#include "shell/ExecuteArgs.h"

#include <QObject>
#include <QtQml/qqmlregistration.h>

/// Takes the hub's invocation and logs the learner in at the class server.
class Start : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the program makes it")
    Q_PROPERTY(QString userName READ userName NOTIFY changed)
    Q_PROPERTY(QString academyName READ academyName NOTIFY changed)
    Q_PROPERTY(int points READ points NOTIFY changed)
    Q_PROPERTY(bool isLoggedIn READ isLoggedIn NOTIFY changed)
    /// Why there is no login; empty while all is well.
    Q_PROPERTY(QString problem READ problem NOTIFY changed)

public:
    void begin(const QString &invocation);

    QString userName() const;
    const QString &academyName() const { return m_academyName; }
    int points() const;
    bool isLoggedIn() const;
    const QString &problem() const { return m_problem; }

Q_SIGNALS:
    void changed();

private:
    void takeLogin(const QueryResultEntity &result);

    ExecuteArgs m_arguments;
    QString m_academyName;
    QString m_problem;
};
