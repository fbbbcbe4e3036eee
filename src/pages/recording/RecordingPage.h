#pragma once

#include "media/ANE3gpRecorder.h"
#include "study/StudyLines.h"
#include "study/StudyPageGroup.h"

namespace recording
{

/// The learner records sentence by sentence, hears himself and hands it in. Nobody judges it. At the end he may hear
/// all that he has said.
class RecordingPage : public StudyPageGroup
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("each step has a page of its own")
    Q_PROPERTY(Phase phase READ phase NOTIFY phaseChanged FINAL)
    /// A homework leads through its sentences, with the settings of the teacher.
    Q_PROPERTY(bool isHomework READ isHomework CONSTANT FINAL)
    /// Any sentence may be gone to: in a homework once all are recorded, because one may have been lost on its way.
    Q_PROPERTY(bool canMove READ canMove NOTIFY phaseChanged FINAL)
    /// The sentences, as the learner is asked for them.
    Q_PROPERTY(QStringList questions READ questions NOTIFY sentencesChanged FINAL)
    Q_PROPERTY(QStringList korean READ korean NOTIFY sentencesChanged FINAL)
    /// The one at hand; behind the last when all are done.
    Q_PROPERTY(int sentence READ sentence NOTIFY phaseChanged FINAL)
    /// So many have been handed in or passed over: always the first ones.
    Q_PROPERTY(int doneCount READ doneCount NOTIFY phaseChanged FINAL)
    /// How often the sentence at hand is still to be recorded.
    Q_PROPERTY(int recordingsDue READ recordingsDue WRITE setRecordingsDue NOTIFY phaseChanged FINAL)
    /// How much has passed of the time for speaking, or of what was said; from 0 to 1.
    Q_PROPERTY(double gauge READ gauge NOTIFY gaugeChanged FINAL)
    /// The sentence whose recording is heard at the end; -1 = none.
    Q_PROPERTY(int playing READ playing NOTIFY playingChanged FINAL)
    Q_PROPERTY(bool isPlayingAll READ isPlayingAll NOTIFY playingChanged FINAL)

public:
    enum Phase {
        Listening, ///< to the native speaker
        Ready,
        Recording,
        Recorded, ///< the moment before he hears himself
        ListeningBack,
        Heard,
        Finished,
    };
    Q_ENUM(Phase)

    /// By which recordings are named, here and on the server.
    struct Names {
        QString local;
        QString uploaded;
    };

    void setLearningStepHistory(std::shared_ptr<LearningStepHistory> history) override;
    void startStudy(int startIndex = -1) override;
    void endStudy(EndStudyEvent &event) override;
    void runCommand(SPGCommand &command) override;

    Phase phase() const { return m_phase; }
    bool isHomework() const { return m_isHomework; }
    bool canMove() const { return !m_isHomework || learningStepHistory()->progressRate() >= 100; }
    QStringList questions() const;
    QStringList korean() const;
    int sentence() const { return m_sentence; }
    int doneCount() const { return m_doneCount; }
    int recordingsDue() const { return m_recordingsDue; }
    void setRecordingsDue(int count);
    double gauge() const { return m_gauge; }
    int playing() const { return m_playing; }
    bool isPlayingAll() const { return m_isPlayingAll; }

    /// Begins anew when he is speaking already.
    Q_INVOKABLE void record();
    Q_INVOKABLE void stopRecording();
    Q_INVOKABLE void submit();
    Q_INVOKABLE void previousSentence();
    /// Passes the sentence at hand over.
    Q_INVOKABLE void nextSentence();

    /// These lead on from the end.
    Q_INVOKABLE void playRecording(int sentence);
    Q_INVOKABLE void playAll();
    Q_INVOKABLE void studyAgain();
    Q_INVOKABLE void nextStudy();

Q_SIGNALS:
    void phaseChanged();
    void sentencesChanged();
    void gaugeChanged();
    void playingChanged();
    void earned(int points);

protected:
    RecordingPage(Names names, bool isHomework, int recordingCount = 1);

    virtual QList<StudyLine> findLines() const;
    virtual int countSentences() const;
    /// Has the learner say the sentence at hand.
    virtual void ask() { setPhase(Ready); }
    /// In milliseconds, as long as the sentence needs.
    virtual int timeToSpeak() const;
    virtual QString questionText(const KXText &text) const = 0;
    virtual std::shared_ptr<UserAnswer> makeAnswer(int points, const QString &recordUrl) const;
    /// Where a recording is heard from at the end.
    virtual QString soundOf(const StudyLine &line) const { return localPath(line); }
    virtual void finished() { }

    const StudyLine &line() const { return m_lines.at(m_sentence); }
    /// Whatever is under way ends, and an unfinished recording is none.
    void leave();
    /// Takes up the lines of the step or script. `resumes`: behind what is recorded already, unless that is all.
    void begin(bool resumes);
    void setPhase(Phase phase);

private:
    void present(int sentence);
    void completeSentence();
    void runGauge(int ms);
    void listenBack();
    void missRecording();
    void play(int sentence);
    void played();
    void stopPlaying();

    QString nameOf(const StudyLine &line, const QString &name, const QString &number = {}) const;
    QString localPath(const StudyLine &line) const;
    /// Gives the address under which the server will have it; empty when nobody's recordings are kept there.
    QString upload() const;

    const Names m_names;
    const bool m_isHomework;
    QList<StudyLine> m_lines;
    Phase m_phase = Ready;
    int m_sentence = 0;
    int m_doneCount = 0;
    int m_recordingCount; ///< for each sentence
    int m_recordingsDue;
    std::unique_ptr<ANE3gpRecorder> m_recorder; ///< while he speaks
    qint64 m_since = 0; ///< when the gauge was empty
    int m_length = 0; ///< of the last recording, in milliseconds
    int m_failures = 0; ///< in a row
    double m_gauge = 0;
    int m_playing = -1;
    bool m_isPlayingAll = false;
};

} // namespace recording
