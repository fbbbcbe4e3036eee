#pragma once

#include <QObject>
#include <QUrl>
#include <QtQml/qqmlregistration.h>

#include <memory>

/// The address of a picture that may still be on its way: empty until the file is whole. Pictures of the interface are
/// named by their place below the data folder, as their list declares them ("images/main/{level}/bg_topbar.png"; the
/// current level stands for {level}), those of the contents by their full path or file address.
class PictureSource : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString file READ file WRITE setFile NOTIFY fileChanged)
    Q_PROPERTY(QUrl url READ url WRITE replaceUrl NOTIFY urlChanged)
    Q_PROPERTY(int waitSeconds READ waitSeconds WRITE setWaitSeconds)
    Q_PROPERTY(bool keepsLast MEMBER keepsLast)

public:
    using QObject::QObject;

    const QString &file() const { return m_file; }
    /// The same name again begins the wait anew while the picture isn't there.
    void setFile(const QString &name);
    const QUrl &url() const { return m_url; }
    /// Any other picture in its place; no address changes nothing.
    void replaceUrl(const QUrl &url);
    Q_INVOKABLE void logFailure() const;

    /// How long the picture appears as soon as its file comes. Later it appears at the end of a download.
    int waitSeconds() const { return m_waitSeconds; }
    void setWaitSeconds(int seconds);

    /// The last picture stays until the next one is there, and an empty name changes nothing.
    bool keepsLast = false;

Q_SIGNALS:
    void fileChanged();
    void urlChanged();

private:
    friend class ArrivingFile;
    void setUrl(const QUrl &url);
    void waitForFile();
    void stopWaiting();

    QString m_file;
    QUrl m_url;
    int m_waitSeconds = 30;
    std::unique_ptr<QObject> m_arriving;
    bool m_isAwaited = false;
};
