#pragma once

#include "pages/speaking/SpeakParagraphMobileData.h"
#include "pages/speaking/SpeakingPage.h"

#include <QQmlListProperty>

namespace speaking
{

/// A text is read aloud in paragraphs of five sentences, without hearing it first. What went wrong is read again until
/// all of a paragraph is right or the learner skips it. In the end he may choose paragraphs to read once more.
class SpeakParagraphMobilePage : public speaking::SpeakingPage
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the factory makes it")
    Q_PROPERTY(Phase phase MEMBER m_phase NOTIFY phaseChanged FINAL)
    Q_PROPERTY(QString message READ message NOTIFY phaseChanged FINAL)
    /// Those of this run, and the one that is read or shown, with its place among them.
    Q_PROPERTY(QQmlListProperty<speaking::SpeakParagraphMobileData> paragraphs READ shownRun NOTIFY phaseChanged FINAL)
    Q_PROPERTY(speaking::SpeakParagraphMobileData *paragraph READ paragraph NOTIFY phaseChanged FINAL)
    Q_PROPERTY(int place MEMBER m_place NOTIFY phaseChanged FINAL)
    /// Behind it comes the final result.
    Q_PROPERTY(bool isLast READ isLast NOTIFY phaseChanged FINAL)
    Q_PROPERTY(bool canSkip READ canSkip NOTIFY phaseChanged FINAL)
    /// In the paragraph; -1 when none is to be read.
    Q_PROPERTY(int sentence READ sentence NOTIFY phaseChanged FINAL)
    /// From 1 down to 0, for the sentence at hand.
    Q_PROPERTY(double timeLeft READ timeLeft NOTIFY timeChanged FINAL)
    Q_PROPERTY(speaking::SpeakTimeEntity times READ times NOTIFY timeChanged FINAL)
    /// Of all paragraphs in the final result.
    Q_PROPERTY(int totalLevel READ totalLevel NOTIFY phaseChanged FINAL)
    Q_PROPERTY(speaking::SpeakTimeEntity totalTimes READ totalTimes NOTIFY phaseChanged FINAL)
    Q_PROPERTY(QStringList levelNames READ levelNames CONSTANT FINAL)

public:
    enum Phase {
        Opening, ///< until the first sentence
        Starting, ///< the learner is told to begin
        Reading,
        TimeOut, ///< he took too long
        Pausing, ///< before he reads the same again
        Waiting, ///< for the scores
        Retrying, ///< he is told to read again what went wrong
        Passed,
        Rated, ///< he is told for a moment how well he read
        Result, ///< of the paragraph
        FinalResult,
    };
    Q_ENUM(Phase)

    QUrl view() const override { return viewIn("speaking", "SpeakParagraphView"); }
    void setLearningStepHistory(std::shared_ptr<LearningStepHistory> history) override;
    std::optional<SPGInformation> information() const override { return informationOfStep(); }
    DownloadJobs downloadImagesInfo() const override;
    void startStudy(int startIndex = -1) override;

    Phase phase() const { return m_phase; }
    QString message() const;
    const QList<SpeakParagraphMobileData *> &paragraphs() const { return m_run; }
    SpeakParagraphMobileData *paragraph() const { return m_run.value(m_place); }
    bool isLast() const { return m_isRunDone || m_place + 1 == m_run.size(); }
    bool canSkip() const;
    int sentence() const { return m_pass.value(m_done, -1); }
    /// The sentences of the paragraph that are read now: all, or those that went wrong.
    const QList<int> &pass() const { return m_pass; }
    Q_INVOKABLE bool isAsked(int sentence) const { return m_pass.contains(sentence); }
    double timeLeft() const;
    SpeakTimeEntity times() const;
    int totalLevel() const;
    SpeakTimeEntity totalTimes() const;
    static QStringList levelNames();

    /// The learner has read the sentence.
    Q_INVOKABLE void sendSentence();
    /// What has no answer from another time earns nothing.
    Q_INVOKABLE void skipParagraph();
    /// These two lead on from the result of a paragraph.
    Q_INVOKABLE void nextParagraph();
    Q_INVOKABLE void showFinalResult();
    /// These are for the final result.
    Q_INVOKABLE void showParagraph(int place);
    Q_INVOKABLE void toggle(int place);
    Q_INVOKABLE void toggleAll();
    Q_INVOKABLE void studySelected();
    Q_INVOKABLE void nextStudy();

Q_SIGNALS:
    void phaseChanged();
    void timeChanged();

private:
    QQmlListProperty<SpeakParagraphMobileData> shownRun() { return {this, &m_run}; }
    bool hasResult() const { return m_phase == Rated || m_phase == Result; }
    QList<SpeakParagraphMobileData *> selected() const;
    void begin(const QList<SpeakParagraphMobileData *> &run, int beforeMs = 0);
    void open(int place, int beforeMs = 0);
    void beginPass(const QList<int> &sentences);
    void startSentence();
    void read();
    void sayAgain() override;
    void endSentence();
    void judge(int index, const Attempt::Scores &scores);
    void take(int index, QList<int> scores);
    void endPass();
    void finishRun();
    void record(const ParagraphSentence &sentence, int points, int studentTime, int nativeTime);
    void setPhase(Phase phase);
    void setPhase(Phase phase, int ms, Clock::Call then);

    QList<SpeakParagraphMobileData *> m_paragraphs; ///< of the text
    QList<SpeakParagraphMobileData *> m_run;
    int m_place = 0;
    bool m_isRunDone = false; ///< its final result was shown
    int m_bestTotal = 0; ///< average that a final result has shown

    /// Of the sentence at hand. An attempt lasts for the whole paragraph: while one sentence is judged, the next is
    /// read.
    QList<int> m_pass;
    int m_done = 0; ///< sentences of the pass
    bool m_isRetry = false;
    bool m_isUnderWay = false; ///< the learner needn't be told to begin
    int m_elapsed = 0; ///< milliseconds of the sentence's time
    int m_seconds = 0; ///< that he has read it, also before a time-out
    Phase m_phase = Opening;
};

} // namespace speaking
