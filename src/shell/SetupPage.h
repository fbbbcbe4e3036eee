#pragma once

#include "panels/SoundCheck.h"

#include <QUrl>

/// The sound check of the title screen.
class SetupPage : public SoundCheck
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the title screen has one")
    Q_PROPERTY(QUrl listeningPicture READ listeningPicture CONSTANT FINAL)
    Q_PROPERTY(QUrl speakingPicture READ speakingPicture CONSTANT FINAL)

public:
    /// Here effects are as loud as all the rest.
    static void applyVolume();
    void setVolume(double volume) override;

    static QUrl listeningPicture();
    static QUrl speakingPicture();

    Q_INVOKABLE void close();

Q_SIGNALS:
    void Close();
};
