#pragma once

#include "downloads/DownloadManager.h"
#include "listening/SentenceControl.h"
#include "listening/TextSound.h"
#include "pages/sentencelistening/ListeningSettings.h"
#include "pages/sentencelistening/WordQuestions.h"
#include "study/Passes.h"
#include "study/RestReminder.h"
#include "study/StudyPageGroup.h"
#include "study/TextListPrintControl.h"

#include <QQmlListProperty>

namespace sentencelistening
{

/// A text is heard sentence by sentence, in a homework several times over. Some sentences lack a word, which the
/// learner picks from two before it goes on.
class ListeningPage : public StudyPageGroup
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the factory makes it")
    Q_PROPERTY(QQmlListProperty<SentenceControl> sentences READ shownSentences NOTIFY textChanged FINAL)
    /// Where the text's picture lies; empty without one.
    Q_PROPERTY(QString picture MEMBER m_picture NOTIFY textChanged FINAL)

    Q_PROPERTY(int sentence MEMBER m_sentence NOTIFY sentenceChanged FINAL)
    /// The sentence at hand, large and with its blank.
    Q_PROPERTY(WrappedWords *words MEMBER m_words NOTIFY sentenceChanged FINAL)
    /// Two words, or none. One that was wrong is empty.
    Q_PROPERTY(QStringList choices READ choices NOTIFY questionChanged FINAL)
    Q_PROPERTY(bool isAsking READ isAsking NOTIFY questionChanged FINAL)
    Q_PROPERTY(int pass READ pass NOTIFY sentenceChanged FINAL)
    Q_PROPERTY(int repeats READ repeats CONSTANT FINAL)

    Q_PROPERTY(bool isPlaying READ isPlaying NOTIFY phaseChanged FINAL)
    Q_PROPERTY(bool isFinished READ isFinished NOTIFY phaseChanged FINAL)
    Q_PROPERTY(RestReminder *reminder READ reminder CONSTANT FINAL)

    Q_PROPERTY(bool isHomework READ isHomework CONSTANT FINAL)
    Q_PROPERTY(bool canChangeSpeed READ canChangeSpeed CONSTANT FINAL)
    Q_PROPERTY(bool canMove READ canMove CONSTANT FINAL)
    Q_PROPERTY(double speed MEMBER m_speed NOTIFY speedChanged FINAL)
    /// What the learner picks from, by their keys.
    Q_PROPERTY(QStringList captions READ captions CONSTANT FINAL)
    Q_PROPERTY(QString caption MEMBER m_caption NOTIFY captionChanged FINAL)
    Q_PROPERTY(bool canPrint READ canPrint CONSTANT FINAL)
    /// None while nothing is to be printed.
    Q_PROPERTY(TextListPrintControl *print READ print NOTIFY printChanged FINAL)

public:
    explicit ListeningPage(const ListeningSettings &settings);

    QUrl view() const override { return viewIn("sentencelistening", "ListeningView"); }
    void setLearningStepHistory(std::shared_ptr<LearningStepHistory> history) override;
    std::optional<SPGInformation> information() const override;
    DownloadJobs downloadImagesInfo() const override;
    void startStudy(int startIndex = -1) override;
    void pauseStudy() override;
    void endStudy(EndStudyEvent &event) override;
    void runCommand(SPGCommand &command) override;

    int sentence() const { return m_sentence; }
    QStringList choices() const { return m_question ? m_question->choices : QStringList(); }
    bool isAsking() const { return m_question && !m_question->isAnswered; }
    const std::optional<WordQuestion> &question() const { return m_question; }
    int pass() const { return m_passes.pass(); }
    int repeats() const { return m_settings.repeats; }
    bool isPlaying() const { return m_phase == Phase::Playing; }
    bool isFinished() const { return m_phase == Phase::Finished; }
    RestReminder *reminder() { return &m_reminder; }
    bool isHomework() const { return m_settings.isHomework; }
    bool canChangeSpeed() const { return m_settings.canChangeSpeed; }
    bool canMove() const { return m_settings.canMove; }
    QStringList captions() const;
    bool canPrint() const;
    TextListPrintControl *print() const { return m_print.get(); }

    /// The sentence from its start.
    Q_INVOKABLE void play();
    Q_INVOKABLE void soundPlayControl();
    /// Back to the first sentence, which waits.
    Q_INVOKABLE void stop();
    Q_INVOKABLE void previousSentence();
    Q_INVOKABLE void nextSentence();
    Q_INVOKABLE void choose(int choice);
    Q_INVOKABLE void changeSpeed(double speed);
    Q_INVOKABLE void selectCaption(const QString &caption);
    Q_INVOKABLE void togglePrint();
    /// From the end.
    Q_INVOKABLE void studyAgain();
    Q_INVOKABLE void nextStudy();

Q_SIGNALS:
    void textChanged();
    void sentenceChanged();
    void questionChanged();
    void phaseChanged();
    void speedChanged();
    void captionChanged();
    void printChanged();
    void earned(int points, bool isWrong);

private:
    enum class Phase {
        Waiting, ///< for the learner to press play
        Playing,
        Heard, ///< it goes on, or waits for an answer
        Finished,
    };

    QQmlListProperty<SentenceControl> shownSentences() { return {this, &m_sentences}; }
    const DefaultStudyInfo &text() const;
    QList<StudyLine> lines() const;
    /// Its sound is one piece, and nobody is reminded.
    bool isForReading() const;
    bool isMissing() const;
    void showText();
    void study(int sentence);
    void show(int sentence);
    void showWords();
    void fetchSound();
    /// The sound runs on.
    void runInto(int sentence);
    void heard();
    void goOn();
    void finish();
    /// Whether the sentence has earned its points already.
    bool isRetry() const;
    void record(int points);
    void halt(Phase phase);
    void setPhase(Phase phase);

    const ListeningSettings m_settings;
    QList<StudyLine> m_lines;
    QList<SentenceControl *> m_sentences;
    QString m_picture;
    Passes m_passes;
    WordQuestions m_questions;

    int m_sentence = 0;
    WrappedWords *m_words;
    std::optional<WordQuestion> m_question;
    int m_lostPoints = 0; ///< by a wrong choice
    Phase m_phase = Phase::Waiting;
    double m_speed = 1;
    QString m_caption;
    std::unique_ptr<TextListPrintControl> m_print;

    RestReminder m_reminder;
    TextSound m_textSound;
    bool m_isUnheard = false; ///< the sentence was shown while its sound was missing
    std::unique_ptr<DownloadManager> m_fetching; ///< a sound that was missing
    QStringList m_fetched; ///< once for each time that the server was asked for it again, whether it had it or not
    Turn m_move; ///< to the next sentence
};

} // namespace sentencelistening
