#pragma once

#include "media/CustomVideoPlayer.h"
#include "media/SoundPlayer.h"

#include <QObject>
#include <QStringList>
#include <QtQml/qqmlregistration.h>

/// The pages of the gallery, and as what they are looked at: in which skin, and on which kind of machine.
class Gallery : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QStringList pages READ pages CONSTANT)
    Q_PROPERTY(bool isMiddle READ isMiddle WRITE setIsMiddle NOTIFY changed)
    Q_PROPERTY(bool hasPointer READ hasPointer WRITE setHasPointer NOTIFY changed)

public:
    using QObject::QObject;

    /// Every view of this folder whose name ends in "Page".
    QStringList pages() const;
    bool isMiddle() const;
    void setIsMiddle(bool isMiddle);
    bool hasPointer() const;
    void setHasPointer(bool hasPointer);

    /// Give the players something to play, if the gallery's folder has it.
    Q_INVOKABLE void openSound(SoundPlayer *player) const;
    Q_INVOKABLE void openFilm(CustomVideoPlayer *player) const;

Q_SIGNALS:
    void changed();
};
