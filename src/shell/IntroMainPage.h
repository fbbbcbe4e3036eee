#pragma once

#include "popups/LayerWindow.h"
#include "shell/SetupPage.h"

/// The title screen: what will be studied, Start, the sound check and the way out. Its music plays once.
class IntroMainPage : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the application has one")
    Q_PROPERTY(QString bookTitle MEMBER m_bookTitle NOTIFY titlesChanged FINAL)
    Q_PROPERTY(QString unitTitle MEMBER m_unitTitle NOTIFY titlesChanged FINAL)
    Q_PROPERTY(QString version READ version CONSTANT FINAL)
    Q_PROPERTY(bool isReady MEMBER m_isReady NOTIFY readyChanged FINAL)
    /// The learner has done the sound check.
    Q_PROPERTY(bool isSetupDone MEMBER m_isSetupDone NOTIFY setupDoneChanged FINAL)

public:
    IntroMainPage();

    void setTitles(const QString &bookTitle, const QString &unitTitle);
    /// The study may start. The screen no longer waits for its background.
    void setReady(bool isReady);
    static QString version();

    Q_INVOKABLE void start();
    Q_INVOKABLE void openSetup();
    Q_INVOKABLE void close() { Q_EMIT CloseAppByIntro(); }

Q_SIGNALS:
    void titlesChanged();
    void readyChanged();
    void setupDoneChanged();
    void StartLearning();
    void CloseAppByIntro();

private:
    void setSetupDone(bool isDone);

    QString m_bookTitle, m_unitTitle;
    bool m_isReady = false;
    bool m_isSetupDone = false;
    SetupPage m_setup;
    LayerWindow m_lwSetting;
};
