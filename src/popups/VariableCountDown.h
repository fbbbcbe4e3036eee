#pragma once

#include "foundation/StudyClock.h"

#include <QObject>
#include <QtQml/qqmlregistration.h>

/// Counts seconds down and shortens a picture meanwhile. `VariableCountDownSimpleSkin` shows it.
class VariableCountDown : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("belongs to its page")
    Q_PROPERTY(QString text READ text NOTIFY changed)
    Q_PROPERTY(QString backGroundImgPath MEMBER backGroundImgPath NOTIFY UPDATE_TIMER_IMAGE_PATH)
    Q_PROPERTY(QString progressImgPath MEMBER progressImgPath NOTIFY UPDATE_TIMER_IMAGE_PATH)
    Q_PROPERTY(double progressWidth READ progressWidth NOTIFY changed)
    Q_PROPERTY(double pictureWidth MEMBER m_pictureWidth NOTIFY changed)

public:
    using QObject::QObject;

    /// Seconds, from which each run starts.
    void setCountDownVal(int seconds);
    int countDownVal() const { return m_value; }

    /// Begins after a second. Called while it runs, it counts on at once.
    Q_INVOKABLE void countDownStart();
    void countDownPause();
    void countDownResome();
    /// Back to the start, with the whole picture.
    void reSet(bool start = true);
    void resetProgressImageWidth(double width);

    virtual QString text() const;
    double progressWidth() const { return m_progressWidth < 0 ? m_pictureWidth : m_progressWidth; }

    QString countDownFormat = "S"; ///< "S", "SS" or "mm:ss"; any other stands still
    QString frontString;
    int alertTime = 0; ///< the value that raises countDownAlert; 0 = none
    bool isAlertSound = true;
    int progressImgClippingWidthVal = 12; ///< what the picture loses at a time
    bool isOverTime5 = false; ///< loses it only every third second
    bool passPreProgressSize = false; ///< a new run keeps the picture's width
    QString backGroundImgPath; ///< as Picture.file
    QString progressImgPath;

Q_SIGNALS:
    void endCountDown();
    void countDownAlert();
    void changed();
    void UPDATE_TIMER_IMAGE_PATH();

protected:
    virtual bool countsSeconds() const { return countDownFormat == u"S" || countDownFormat == u"SS"; }
    /// Whether the picture gets shorter with this tick.
    virtual bool isCutNow() { return countsSeconds() && (!isOverTime5 || m_value % 3 == 0); }
    virtual void resetCut() { }
    void initTimer() { StudyClock::instance().cancel(m_pending); }

private:
    bool countsMinutes() const { return countDownFormat == u"mm:ss"; }
    void tickIn(int ms);
    void cut();

    static constexpr double NotSet = -1;

    int m_startValue = 5;
    int m_value = 5;
    int m_remaining = 5; ///< as minutes and seconds show it
    bool m_hasBegun = false;
    bool m_isPaused = false;
    Clock::Timer m_pending = 0;
    double m_pictureWidth = 0; ///< told by the view when the picture is there
    double m_progressWidth = NotSet;
    double m_widthBeforeCuts = NotSet;
};
