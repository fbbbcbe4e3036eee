#pragma once

#include "foundation/StudyClock.h"
#include "popups/Popup.h"

/// Covers its area with one picture at a time, which comes and goes softly.
class PicturePopup : public Popup
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("each kind is a class of its own")
    Q_PROPERTY(QString picture READ picture NOTIFY changed FINAL)
    Q_PROPERTY(double pictureOpacity READ pictureOpacity NOTIFY changed FINAL)

public:
    using Popup::Popup;

    QUrl view() const override { return viewIn("popups", "PicturePopupView"); }
    /// As Picture.file.
    const QString &picture() const { return m_picture; }
    double pictureOpacity() const { return m_opacity; }

Q_SIGNALS:
    void changed();

protected:
    void setPicture(const QString &picture);
    void fade(double from, double to, int ms, const Clock::Call &ended = {});
    /// Shows the picture whole, without a fade.
    void stopFade();

private:
    void setOpacity(double opacity);

    QString m_picture;
    double m_opacity = 1;
    Clock::Timer m_frames = 0;
    Clock::Timer m_end = 0;
};
