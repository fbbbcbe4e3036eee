#pragma once

#include "foundation/Event.h"
#include "media/Microphone.h"
#include "media/SoundChannel.h"

#include <span>

/// Captures the microphone into memory for sound tests: reports every sample, tells when somebody starts and stops
/// speaking, and plays the capture back, also while the study's time stands still. Everything is reported on the
/// dispatcher that the owner gives it; without a microphone nothing happens. An owner that ends inside an event of the
/// capture deletes it later.
class AudioRecorder
{
public:
    /// One sample, or a list of as many as the owner wants, newest first.
    static inline const EventType<CustomEvent> RECORD_DATA{QStringLiteral("RECORD_DATA")};
    /// What the microphone itself takes for activity.
    static inline const EventType<CustomEvent> ACTIVITY{QStringLiteral("ACTIVITY")};
    /// What rises out of the quiet since the recording began.
    static inline const EventType<CustomEvent> ACTIVITY2{QStringLiteral("ACTIVITY2")};
    static inline const EventType<CustomEvent> PLAYRECORDED_COMPLETE{QStringLiteral("PLAYRECORDED_COMPLETE")};

    explicit AudioRecorder(int samplesPerSec = 44'100, EventDispatcher *eventDispatcher = nullptr, int sample = 1,
        int microphoneIndex = -1);

    bool record();
    /// The capture stays until the next one.
    void stop();
    /// False without a capture, and for captures at 8000 Hz and below.
    bool playRecorded();
    void stopRecorded();

    /// The time-out is also that of ACTIVITY2, whose window covers so many stretches of 50 ms.
    void setSilenceLevel(double level, int timeout = -1);
    /// How many stretches of the window must be louder or softer than the quiet for ACTIVITY2.
    void setSilenceOver(int count) { m_nSilenceOver = count; }
    /// From 0 to 100.
    void setGain(double gain);

    /// 16-bit samples without a header; empty without a capture, and for recorders of other rates than 44100, 22050 and
    /// 11025 Hz.
    QByteArray getPCMData() const;
    bool save2Wave(const QString &path) const;
    static bool saveSoundBytes2Wave(const QString &path, std::span<const float> samples, int samplesPerSec);

    bool m_isRecording = false;
    bool m_isPlaying = false;

private:
    void capture(float sample);
    void reportSample(float sample);
    void detectActivity(float sample);
    void evaluateWindow();
    void raise(const EventType<CustomEvent> &type, const QVariant &data = {}) const;

    const int m_nSamplesPerSec;
    const QPointer<EventDispatcher> m_eventDispatcher;
    const int m_nSample;
    const std::unique_ptr<Microphone> m_mic;
    std::vector<float> m_soundBytes;
    SoundChannel m_soundChannel;
    QVariantList m_arrSampleTempData; ///< for the next list, newest first

    double m_nSampleCalc = 20; ///< levels in the window
    int m_nSilenceOver = 2;
    int m_nSampleTempCount = 0;
    double m_nSampleTempTotal = 0;
    double m_nSampleTempAvgMin = 100; ///< the quiet level
    bool m_activating = false;
    QList<double> m_arrSampleTemp; ///< the window, newest first
};
