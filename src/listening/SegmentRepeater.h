#pragma once

#include "media/Mp3Resampler.h"
#include "media/PageSound.h"
#include "study/Turn.h"

#include <QPainterPath>

/// A stretch of a contents' sound with its waveform. The learner marks a part of the wave, and that is repeated until
/// he stops it.
class SegmentRepeater : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("belongs to a page")
    /// There is a wave to show. Tablets can't make any.
    Q_PROPERTY(bool isReady READ isReady NOTIFY readyChanged FINAL)
    /// What is marked, or was heard of it, in pixels of the wave.
    Q_PROPERTY(double markStart MEMBER m_markStart NOTIFY markChanged FINAL)
    Q_PROPERTY(double markWidth MEMBER m_markWidth NOTIFY markChanged FINAL)
    /// Nothing was marked yet.
    Q_PROPERTY(bool needsHint MEMBER m_needsHint NOTIFY waveChanged FINAL)
    Q_PROPERTY(bool isPlaying READ isPlaying NOTIFY playingChanged FINAL)

public:
    static constexpr int CANVAS_WIDTH = 800;
    static constexpr int CANVAS_HEIGHT = 70;

    /// Begins to make the waves of a sound in place of those of the former one.
    void load(const QString &localMP3Path);
    void unload();
    bool isReady() const { return !m_waveBytes.isEmpty(); }

    /// Plays a stretch; times are in milliseconds.
    void initView(double startTime, double endTime);
    /// The whole stretch once more.
    Q_INVOKABLE void play();
    Q_INVOKABLE void stop();
    /// Pauses, or goes on when paused; false when there is nothing to do so with.
    bool pause();
    /// What is repeated goes on to the end of the stretch.
    Q_INVOKABLE void repeatClear();
    bool isPlaying() const { return m_isSounding && !m_isPaused; }
    bool isPaused() const { return m_isPaused; }

    /// Empty before a stretch was played.
    const QPainterPath &wave() const { return m_wave; }
    /// The pointer on it.
    Q_INVOKABLE void press(double x);
    Q_INVOKABLE void move(double x);
    Q_INVOKABLE void release();

Q_SIGNALS:
    void readyChanged();
    void waveChanged();
    void markChanged();
    void playingChanged();
    /// What was heard has ended, was stopped, or begins anew.
    void playStop();

private:
    void drawWave();
    void hear(double from);
    void soundEnded();
    void showProgress();
    void mark(double start, double width);
    double timeAt(double x) const;

    std::unique_ptr<ComingFiles::Wait> m_wait; ///< for a sound that is still on its way
    std::unique_ptr<Mp3Resampler> m_resampler;
    QByteArray m_waveBytes;
    QPainterPath m_wave;
    PageSound m_sound;
    Turn m_turn; ///< while it sounds
    double m_startTime = 0, m_endTime = 0;
    double m_segStartX = 0, m_segEndX = CANVAS_WIDTH;
    double m_segStartPosition = 0, m_segEndPosition = 0;
    double m_formerStartX = 0; ///< before the press
    bool m_isMouseDown = false, m_isMouseMove = false;
    bool m_needsHint = true;
    bool m_isRepeating = false;
    bool m_isSounding = false;
    bool m_isPaused = false;
    double m_pausePosition = 0;
    double m_markStart = 0, m_markWidth = 0;
};
