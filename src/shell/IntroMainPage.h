#pragma once

#include <QObject>
#include <QtQml/qqmlregistration.h>

/// The title screen: what will be studied, Start, the sound check and the way out.
class IntroMainPage : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the application has one")
    Q_PROPERTY(QString bookTitle MEMBER m_bookTitle NOTIFY titlesChanged FINAL)
    Q_PROPERTY(QString unitTitle MEMBER m_unitTitle NOTIFY titlesChanged FINAL)
    Q_PROPERTY(bool isReady MEMBER m_isReady NOTIFY readyChanged FINAL)

public:
    using QObject::QObject;

    void setTitles(const QString &bookTitle, const QString &unitTitle);
    /// The study may start.
    void setReady(bool isReady);

    Q_INVOKABLE void start() { Q_EMIT StartLearning(); }
    Q_INVOKABLE void close() { Q_EMIT CloseAppByIntro(); }

Q_SIGNALS:
    void titlesChanged();
    void readyChanged();
    void StartLearning();
    void CloseAppByIntro();

private:
    QString m_bookTitle, m_unitTitle;
    bool m_isReady = false;
};
