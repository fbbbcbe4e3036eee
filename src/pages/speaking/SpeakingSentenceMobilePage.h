#pragma once

#include "pages/speaking/Scoring.h"
#include "pages/speaking/SpeakingPage.h"
#include "pages/speaking/SpeakingResult.h"
#include "pages/speaking/SpeakingSentenceSettings.h"
#include "study/ScriptWalk.h"

#include <QQmlListProperty>

namespace speaking
{

/// Each sentence is heard and said after the native speaker, as often as is asked. The learner hears himself, sees how
/// well every word was, and compares the two voices. Contents that teach writing have sentences without a sound.
class SpeakingSentenceMobilePage : public speaking::SpeakingPage
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the factory makes it")
    Q_PROPERTY(Phase phase MEMBER m_phase NOTIFY phaseChanged FINAL)
    Q_PROPERTY(QQmlListProperty<speaking::SpeakingResult> sentences READ shownSentences NOTIFY sentencesChanged FINAL)
    Q_PROPERTY(int sentence MEMBER m_sentence NOTIFY phaseChanged FINAL)
    /// The sentence at hand, as styled text.
    Q_PROPERTY(QString text MEMBER m_text NOTIFY phaseChanged FINAL)
    /// Of what counts of it so far.
    Q_PROPERTY(QList<int> levels MEMBER m_levels NOTIFY phaseChanged FINAL)
    /// Of what was said last; -1 until that is known.
    Q_PROPERTY(int level MEMBER m_level NOTIFY phaseChanged FINAL)
    /// The learner is told it.
    Q_PROPERTY(bool isTold MEMBER m_isTold NOTIFY phaseChanged FINAL)
    Q_PROPERTY(int repeatCount READ repeatCount CONSTANT FINAL)
    Q_PROPERTY(bool hasModel READ hasModel CONSTANT FINAL)
    Q_PROPERTY(Voice voice MEMBER m_voice NOTIFY heardChanged FINAL)
    /// How much of that voice has been heard again, up to 1.
    Q_PROPERTY(double heard MEMBER m_heard NOTIFY heardChanged FINAL)
    Q_PROPERTY(bool canMove READ canMove NOTIFY phaseChanged FINAL)
    /// Some sentence of this pass was said to its end.
    Q_PROPERTY(bool hasResults READ hasResults NOTIFY phaseChanged FINAL)
    Q_PROPERTY(bool canRetry READ canRetry NOTIFY phaseChanged FINAL)
    Q_PROPERTY(ScriptWalk *walk READ walk CONSTANT FINAL)
    Q_PROPERTY(bool isListening READ isListening CONSTANT FINAL)

public:
    enum Phase {
        Opening, ///< until the first sentence
        Listening,
        Speaking,
        Judging, ///< until the learner has heard himself
        Rating, ///< the gauge rises
        Repeating, ///< he is to say the same again
        Rated, ///< he compares the voices or goes on
        Moving, ///< to the next sentence
        Finished,
        Results,
    };
    Q_ENUM(Phase)
    enum Voice { Native, Own };
    Q_ENUM(Voice)

    explicit SpeakingSentenceMobilePage(const SpeakingSentenceSettings &settings);

    QUrl view() const override { return viewIn("speaking", "SpeakingSentenceView"); }
    void setLearningStepHistory(std::shared_ptr<LearningStepHistory> history) override;
    std::optional<SPGInformation> information() const override { return informationOfStep(); }
    DownloadJobs downloadImagesInfo() const override;
    void startStudy(int startIndex = -1) override;
    void endStudy(EndStudyEvent &event) override;
    void runCommand(SPGCommand &command) override;

    Phase phase() const { return m_phase; }
    const QList<SpeakingResult *> &sentences() const { return m_sentences; }
    int sentence() const { return m_sentence; }
    const QString &text() const { return m_text; }
    const QList<int> &levels() const { return m_levels; }
    double heard() const { return m_heard; }
    int repeatCount() const { return m_settings.repeatCount; }
    static bool hasModel();
    bool canMove() const;
    bool hasResults() const;
    /// Tutors need not choose what is to be said again.
    bool canRetry() const { return hasResults() || !isStudent(); }
    ScriptWalk *walk() { return &m_walk; }
    static bool isListening() { return ScriptWalk::isListening(); }

    Q_INVOKABLE void submit();
    Q_INVOKABLE void hear(speaking::SpeakingSentenceMobilePage::Voice voice);
    Q_INVOKABLE void goOn();
    Q_INVOKABLE void previousSentence();
    /// What has no answer yet counts as not said.
    Q_INVOKABLE void nextSentence();
    /// The counter leads from the last one to the first and back.
    Q_INVOKABLE void openScript(int script);
    Q_INVOKABLE void showResults();
    /// These two lead on from the results.
    Q_INVOKABLE void retry();
    Q_INVOKABLE void nextStudy();

Q_SIGNALS:
    void phaseChanged();
    void sentencesChanged();
    void heardChanged();
    void earned(int points);

private:
    QQmlListProperty<SpeakingResult> shownSentences() { return {this, &m_sentences}; }
    static bool isStudent();
    QList<StudyLine> lines() const;
    void beginLines();
    int firstSentence(const QList<StudyLine> &lines) const;
    void begin(const QList<StudyLine> &lines, int sentence);
    void ask(int sentence);
    void sayAgain() override;
    void speak();
    void judge(const Attempt::Scores &scores);
    void rate(const QList<int> &scores);
    void tell(const QList<int> &scores);
    void accept();
    void record(const QString &correct);
    void moveOn();
    void openResults();
    void setPhase(Phase phase);

    const SpeakingSentenceSettings m_settings;
    ForcedRepeats m_repeats;
    ScriptWalk m_walk;
    QList<SpeakingResult *> m_sentences; ///< of this pass
    int m_pass = 1;
    Phase m_phase = Opening;
    int m_sentence = 0;
    QString m_text;
    QList<int> m_levels;
    int m_points = 0; ///< of the sentence at hand
    int m_level = -1;
    bool m_isTold = false;
    Voice m_voice = Native;
    double m_heard = 0;
};

} // namespace speaking
