#pragma once

#include "foundation/StudyClock.h"
#include "media/AudioRecorder.h"

#include <QtQml/qqmlregistration.h>

/// How loud the application is, how well the microphone hears, and a try of both. While something is tried, the study's
/// time stands still.
class SoundCheck : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("belongs to the screen that shows it")
    /// Both from 0 to 100.
    Q_PROPERTY(double volume READ volume WRITE setVolume NOTIFY changed FINAL)
    Q_PROPERTY(double gain READ gain WRITE setGain NOTIFY changed FINAL)
    Q_PROPERTY(double level READ level NOTIFY levelChanged FINAL)
    Q_PROPERTY(bool isRecording READ isRecording NOTIFY changed FINAL)
    Q_PROPERTY(bool isPlaying READ isPlaying NOTIFY changed FINAL)

public:
    SoundCheck();

    /// Before it is shown. It looks for the microphone each time, which may have been plugged in since.
    void open();

    /// Of all that sounds. It is kept on the device.
    static double volume();
    virtual void setVolume(double volume);
    static double gain();
    void setGain(double gain);

    /// How loud the learner is in the recording, from 0 to 10.
    double level() const { return m_level; }
    bool isRecording() const { return m_recorder && m_recorder->m_isRecording; }
    bool isPlaying() const { return m_soundmp3.isPlaying(); }

    /// The test sound from its start.
    void play();
    Q_INVOKABLE void pressPlay();
    Q_INVOKABLE void pressRecord();
    /// Nothing goes on.
    void stop();

Q_SIGNALS:
    void changed();
    void levelChanged();

private:
    void hear(double sample);
    void stopRecording();
    /// To be called when anything begins or ends.
    void follow();
    void setLevel(double level);

    std::optional<StudyClock::Standstill> m_standstill;
    SoundChannel m_soundmp3;
    EventDispatcher m_recorderDispatcher;
    std::unique_ptr<AudioRecorder> m_recorder;
    int m_levelCounter = 0; ///< samples since the gauge moved
    double m_level = 0;
};
