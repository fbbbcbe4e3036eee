#pragma once

#include "foundation/Clock.h"

#include <QObject>
#include <QtQml/qqmlregistration.h>

/// Moving pictures for a wait, each kind of wait with its own. `SpeakLoadingView` shows them over whatever it fills.
class SpeakLoading : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("belongs to whoever waits")
    Q_PROPERTY(bool isRunning READ isRunning NOTIFY changed FINAL)
    Q_PROPERTY(QString picture READ picture NOTIFY changed FINAL)

public:
    using QObject::QObject;

    /// Something is on its way.
    void loadingDefaultStart() { start(m_loading, QStringLiteral("loadingDefault_%1.png")); }
    void loadingDefaultStop() { stop(m_loading); }
    /// The first sentence is being prepared.
    void loadingStart() { start(m_loading, QStringLiteral("loading_%1_v2.png")); }
    void loadingStop() { stop(m_loading); }
    /// What was spoken is being judged.
    void loadingEndStart() { start(m_studyEnd, QStringLiteral("loading_study_end_%1_v2.png")); }
    void loadingEndStop() { stop(m_studyEnd); }

    bool isRunning() const { return m_isRunning; }
    /// As Picture.file; empty until the first picture's time has come.
    const QString &picture() const { return m_picture; }

Q_SIGNALS:
    void changed();

private:
    struct Loop {
        Clock::Timer timer = 0;
        int frame = 0;
        QString pictures;
    };
    void start(Loop &loop, const QString &pictures);
    void stop(Loop &loop);

    Loop m_loading;
    Loop m_studyEnd;
    bool m_isRunning = false;
    QString m_picture;
};
