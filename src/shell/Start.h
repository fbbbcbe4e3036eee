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
    Q_PROPERTY(bool isLoggedIn READ isLoggedIn NOTIFY loggedIn FINAL)
    Q_PROPERTY(QString userName READ userName NOTIFY loggedIn FINAL)
    Q_PROPERTY(QString academyName READ academyName NOTIFY loggedIn FINAL)
    Q_PROPERTY(QString points READ points NOTIFY loggedIn FINAL)
    /// How much of the resources is there, from 0 to 1.
    Q_PROPERTY(double progress READ progress NOTIFY progressChanged FINAL)
    /// What is going on, or why it does not go on.
    Q_PROPERTY(QString status READ status NOTIFY statusChanged FINAL)

public:
    void begin(const QString &invocation);

    bool isLoggedIn() const;
    QString userName() const;
    const QString &academyName() const { return m_academyName; }
    QString points() const;
    double progress() const { return m_progress; }
    const QString &status() const { return m_status; }
    bool isReady() const { return m_isReady; }
    bool hasFailed() const { return m_hasFailed; }

Q_SIGNALS:
    void loggedIn();
    void progressChanged();
    void statusChanged();

private:
    void takeLogin(const QueryResultEntity &result);
    void fetchResources();
    void follow(const DownloadEvent &event);
    void fail(const QString &problem);
    void setStatus(const QString &status);

    ExecuteArgs m_arguments;
    QString m_academyName;
    QString m_status = QStringLiteral("학원에 연결하고 있어요");
    std::unique_ptr<DownloadManager> m_downloads;
    std::unique_ptr<StartResources> m_resources;
    double m_progress = 0;
    bool m_isReady = false;
    bool m_hasFailed = false;
};
