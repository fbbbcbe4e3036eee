#pragma once

#include "foundation/Clock.h"

#include <QColor>
#include <QObject>
#include <QUrl>
#include <QtQml/qqmlregistration.h>

/// What a LoadingPopup shows. It may be told of counts and sizes that it doesn't show.
class LoadingComponent : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("each kind is a class of its own")
    Q_PROPERTY(QUrl view READ view CONSTANT)
    Q_PROPERTY(QString message READ message WRITE setMessage NOTIFY changed)

public:
    using QObject::QObject;

    /// Has a `required property` named "loading".
    virtual QUrl view() const = 0;

    const QString &message() const { return m_message; }
    void setMessage(const QString &message);

    virtual int totalCount() const { return 0; }
    virtual void setTotalCount(int) { }
    virtual int receiveCount() const { return 0; }
    virtual void setReceiveCount(int) { }
    /// How much of the current file is there.
    virtual void setFileStatus(int /*received*/, int /*size*/) { }

Q_SIGNALS:
    void changed();
    /// The learner wants it gone.
    void Click();

private:
    QString m_message;
};

/// How many files have come, and how much of the current one.
class ProgressLoading : public LoadingComponent
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("made by code")
    Q_PROPERTY(QString count READ count NOTIFY changed)
    Q_PROPERTY(double gauge READ gauge NOTIFY changed)
    Q_PROPERTY(QString progress READ progress NOTIFY changed)

public:
    ProgressLoading();

    QUrl view() const override;
    int totalCount() const override { return m_totalCount; }
    void setTotalCount(int count) override;
    int receiveCount() const override { return m_receiveCount; }
    void setReceiveCount(int count) override;
    void setFileStatus(int received, int size) override;

    /// "3/10"
    QString count() const;
    /// Of the current file, 0 to 100.
    double gauge() const;
    /// Empty while the gauge is too short for it.
    QString progress() const;

private:
    int m_totalCount = 0;
    int m_receiveCount = 0;
    int m_fileSize = 0;
    int m_fileReceived = 0;
};

/// Something turns until it is over.
class Loading : public LoadingComponent
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("made by code")
    Q_PROPERTY(bool hasCloseButton READ hasCloseButton NOTIFY changed)

public:
    using LoadingComponent::LoadingComponent;

    QUrl view() const override;
    bool hasCloseButton() const { return m_hasCloseButton; }
    /// The close button comes when this has not been called again for half a minute.
    void resetCloseTimeout();

private:
    Clock::Timer m_closeTimeout = 0;
    bool m_hasCloseButton = false;
};
