#pragma once

#include "pages/speaking/FollowReadingSettings.h"
#include "pages/speaking/FollowSentence.h"
#include "pages/speaking/SpeakingPage.h"
#include "study/Passes.h"

#include <QQmlListProperty>

namespace speaking
{

/// A text is heard sentence by sentence, and each is read aloud after it. Scripts of listening contents are only heard,
/// but the learner may read a sentence that he has played himself.
class FollowReadingMobilePage : public speaking::SpeakingPage
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the factory makes it")
    Q_PROPERTY(Phase phase MEMBER m_phase NOTIFY phaseChanged FINAL)
    /// What the learner is told for a moment.
    Q_PROPERTY(Notice notice MEMBER m_notice NOTIFY phaseChanged FINAL)
    /// He reads for longer than the sentence should take.
    Q_PROPERTY(bool isLate MEMBER m_isLate NOTIFY phaseChanged FINAL)
    Q_PROPERTY(QString title READ title CONSTANT FINAL)
    /// The address of the text's picture; empty without one.
    Q_PROPERTY(QString picture READ picture CONSTANT FINAL)
    Q_PROPERTY(QQmlListProperty<speaking::FollowSentence> sentences READ shownSentences CONSTANT FINAL)
    /// The one that is read, and the one that is heard.
    Q_PROPERTY(int sentence MEMBER m_sentence NOTIFY phaseChanged FINAL)
    Q_PROPERTY(int heard MEMBER m_heard NOTIFY phaseChanged FINAL)
    Q_PROPERTY(bool canMove READ canMove NOTIFY phaseChanged FINAL)
    Q_PROPERTY(bool isHomework READ isHomework CONSTANT FINAL)
    Q_PROPERTY(int repeatsLeft READ repeatsLeft NOTIFY phaseChanged FINAL)
    Q_PROPERTY(double speed READ speed NOTIFY speedChanged FINAL)
    Q_PROPERTY(QString languageType READ languageType NOTIFY languageTypeChanged FINAL)
    Q_PROPERTY(bool showsKorean READ showsKorean NOTIFY languageTypeChanged FINAL)
    Q_PROPERTY(bool isEnglishReading READ isEnglishReading CONSTANT FINAL)
    Q_PROPERTY(int fontSize MEMBER m_fontSize NOTIFY fontSizeChanged FINAL)
    /// More sentences were read well than not.
    Q_PROPERTY(bool isWellRead READ isWellRead NOTIFY phaseChanged FINAL)

public:
    enum Phase {
        Opening, ///< until the first sentence
        Listening,
        Stopped, ///< by the learner
        Reading,
        Waiting, ///< for the score, and then for what follows
        Finished,
        Printed, ///< the verdict lies before the learner
    };
    Q_ENUM(Phase)
    enum Notice { NoNotice, NotUnderstood, Again, GoingOn };
    Q_ENUM(Notice)

    explicit FollowReadingMobilePage(FollowReadingSettings settings);

    QUrl view() const override { return viewIn("speaking", "FollowReadingView"); }
    void setLearningStepHistory(std::shared_ptr<LearningStepHistory> history) override;
    std::optional<SPGInformation> information() const override;
    DownloadJobs downloadImagesInfo() const override;
    void startStudy(int startIndex = -1) override;
    void runCommand(SPGCommand &command) override;

    Phase phase() const { return m_phase; }
    Notice notice() const { return m_notice; }
    QString title() const;
    QString picture() const;
    const QList<FollowSentence *> &sentences() const { return m_sentences; }
    int sentence() const { return m_sentence; }
    bool isHomework() const { return m_settings.isHomework; }
    bool canMove() const { return !isHomework() && canPress(); }
    /// With the one that runs.
    int repeatsLeft() const { return m_passes.repeats() - m_passes.pass() + 1; }
    double speed() const { return m_speed; }
    QString languageType() const { return m_settings.languageType; }
    bool showsKorean() const { return m_showsKorean; }
    static bool isEnglishReading();
    bool isWellRead() const;

    /// The medal that ends the reading.
    Q_INVOKABLE void finishReading();
    Q_INVOKABLE void togglePlay();
    Q_INVOKABLE void stop();
    /// Any sentence may be heard; then it goes on with the one at hand.
    Q_INVOKABLE void hear(int sentence);
    Q_INVOKABLE void previousSentence();
    /// What has no answer yet counts as not read.
    Q_INVOKABLE void nextSentence();
    Q_INVOKABLE void setSpeed(double speed);
    Q_INVOKABLE void setLanguageType(const QString &type);
    /// These two lead on from the verdict.
    Q_INVOKABLE void readAgain();
    Q_INVOKABLE void nextStudy();

Q_SIGNALS:
    void phaseChanged();
    void speedChanged();
    void languageTypeChanged();
    void fontSizeChanged();
    void earned(int points);

private:
    QQmlListProperty<FollowSentence> shownSentences() { return {this, &m_sentences}; }
    const DefaultStudyInfo &data() const;
    bool canPress() const;
    FollowSentence::Medal recordedMedal(int sentence) const;
    void beginPass();
    void moveTo(int sentence);
    void moveLater(int sentence, int ms);
    void play(int sentence, bool isAsked);
    void played(bool isAsked);
    void read();
    void sayAgain() override;
    void judge(const Attempt::Scores &scores);
    void tell(Notice notice);
    void record(const QString &correct, int points);
    void finish();
    void setPhase(Phase phase, Notice notice = NoNotice);

    FollowReadingSettings m_settings;
    const bool m_isListening;
    QList<FollowSentence *> m_sentences;
    Passes m_passes;
    Phase m_phase = Opening;
    Notice m_notice = NoNotice;
    int m_sentence = 0;
    int m_heard = -1;
    int m_try = 1; ///< to read the sentence at hand
    int m_hearings = 1; ///< of sentences that are only heard
    bool m_isLate = false;
    bool m_showsKorean;
    double m_speed = 1;
    int m_fontSize = 24;
};

} // namespace speaking
