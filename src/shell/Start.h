#pragma once

#include "downloads/StartResources.h"
#include "link/QueryResultEntity.h"
#include "shell/ExecuteArgs.h"

#include <QObject>
#include <QtQml/qqmlregistration.h>

#include <memory>

/// Takes the hub's invocation, logs the learner in at the class server and brings the resources onto the device.
class Start : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the program makes it")
    Q_PROPERTY(QString userName READ userName NOTIFY changed)
    Q_PROPERTY(QString academyName READ academyName NOTIFY changed)
    Q_PROPERTY(int points READ points NOTIFY changed)
    Q_PROPERTY(bool isLoggedIn READ isLoggedIn NOTIFY changed)
    /// How much of the resources is there, from 0 to 1.
    Q_PROPERTY(double progress READ progress NOTIFY changed)
    Q_PROPERTY(bool isReady READ isReady NOTIFY changed)
    /// Why it does not go on; empty while all is well.
    Q_PROPERTY(QString problem READ problem NOTIFY changed)

public:
    void begin(const QString &invocation);

    QString userName() const;
    const QString &academyName() const { return m_academyName; }
    int points() const;
    bool isLoggedIn() const;
    double progress() const { return m_progress; }
    bool isReady() const { return m_isReady; }
    const QString &problem() const { return m_problem; }

Q_SIGNALS:
    void changed();

private:
    void takeLogin(const QueryResultEntity &result);
    void fetchResources();
    void follow(const DownloadEvent &event);
    void fail(const QString &problem);

    ExecuteArgs m_arguments;
    QString m_academyName;
    QString m_problem;
    std::unique_ptr<DownloadManager> m_downloads;
    std::unique_ptr<StartResources> m_resources;
    double m_progress = 0;
    bool m_isReady = false;
};
