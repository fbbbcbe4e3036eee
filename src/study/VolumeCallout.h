#pragma once

#include "media/SoundPlayer.h"
#include "popups/LayerWindow.h"

/// The volume of one player, in a small window beside the button that opens it. A press beside it closes it.
class VolumeCallout : public LayerWindow
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(SoundPlayer *player READ player WRITE setPlayer NOTIFY panelChanged FINAL)

public:
    explicit VolumeCallout(QObject *parent = nullptr);

    SoundPlayer *player() const { return qobject_cast<SoundPlayer *>(panel()); }
    void setPlayer(SoundPlayer *player) { setPanel(player, viewIn("study", "VolumeCalloutView")); }
};
