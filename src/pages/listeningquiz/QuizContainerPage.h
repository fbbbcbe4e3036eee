/*
 * Holds the state of a running quiz and offers it to QML, whose invokable calls carry the
 * learner's actions back in. The place of the question at hand and whether the passage sounds are
 * kept in m_sounds alone, while phase, result and question list are kept here. Several properties
 * share one signal: phaseChanged stands for the result too, scriptChanged for text, passage and
 * questions, placeChanged for place and number. Whoever changes one of these values must see that
 * its shared signal goes out.
 */
#pragma once

#include "pages/listeningquiz/QuizAnswers.h"
#include "pages/listeningquiz/QuizDirection.h"
#include "pages/listeningquiz/QuizResult.h"
#include "pages/listeningquiz/QuizSounds.h"
#include "study/ScriptWalk.h"
#include "study/StudyPageGroup.h"

namespace listeningquiz
{

/// The listening quiz: script by script, the learner hears a passage and answers the questions below it. In the step
/// for wrong answers he solves these again and is told at once what is right.
class QuizContainerPage : public StudyPageGroup
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the factory makes it")
    Q_PROPERTY(Phase phase MEMBER m_phase NOTIFY phaseChanged FINAL)
    Q_PROPERTY(bool isQuestionSolve READ isQuestionSolve CONSTANT FINAL)
    Q_PROPERTY(ScriptWalk *walk READ walk CONSTANT FINAL)
    Q_PROPERTY(int scriptCount READ scriptCount CONSTANT FINAL)
    Q_PROPERTY(int quizCount READ quizCount CONSTANT FINAL)

    Q_PROPERTY(QString displayScript READ displayScript NOTIFY scriptChanged FINAL)
    Q_PROPERTY(bool hasPassage READ hasPassage NOTIFY scriptChanged FINAL)
    Q_PROPERTY(QQmlListProperty<QuizControls> questions READ shownQuestions NOTIFY scriptChanged FINAL)
    Q_PROPERTY(bool isPassageSounding READ isPassageSounding NOTIFY passageSoundingChanged FINAL)
    /// Of the question at hand in its script; the list follows it.
    Q_PROPERTY(int place READ place NOTIFY placeChanged FINAL)
    /// Counted from 1.
    Q_PROPERTY(int quizNumber READ quizNumber NOTIFY placeChanged FINAL)

    Q_PROPERTY(bool isTutor READ isTutor CONSTANT FINAL)
    Q_PROPERTY(bool isAnswerShown MEMBER m_isAnswerShown NOTIFY answerShownChanged FINAL)
    Q_PROPERTY(Board *board READ board CONSTANT FINAL)
    Q_PROPERTY(listeningquiz::QuizDirection *direction READ direction CONSTANT FINAL)
    /// None before the end.
    Q_PROPERTY(listeningquiz::QuizResult *result READ result NOTIFY phaseChanged FINAL)

public:
    enum Phase {
        Answering,
        Checkable, ///< all wrong answers of the script are solved again
        Checked,
        Finished, ///< the splash is shown
        Result,
    };
    Q_ENUM(Phase)

    explicit QuizContainerPage(const QuizSettings &settings);

    QUrl view() const override { return viewIn("listeningquiz", "QuizContainerView"); }
    void setLearningStepHistory(std::shared_ptr<LearningStepHistory> history) override;
    std::optional<SPGInformation> information() const override;
    DownloadJobs downloadImagesInfo() const override;
    void startStudy(int startIndex = -1) override;
    void endStudy(EndStudyEvent &event) override;
    void runCommand(SPGCommand &command) override;

    Phase phase() const { return m_phase; }
    bool isQuestionSolve() const { return m_settings.isQuestionSolve; }
    ScriptWalk *walk() { return &m_walk; }
    // Like quizCount(), asks the unit on every call, but the property is CONSTANT: a QML binding
    // does not follow if the unit changes.
    static int scriptCount() { return unit().scriptCount(); }
    static int quizCount() { return unit().quizCount(); }
    const QList<QuizControls *> &questions() const { return m_questions; }
    QString displayScript() const;
    bool hasPassage() const;
    bool isPassageSounding() const { return m_sounds.isPassageSounding(); }
    // QuizSounds::setPlace() has no signal for the place, so placeChanged() must be emitted on
    // this side after a move.
    int place() const { return m_sounds.place(); }
    int scriptNumber() const { return m_walk.number(); }
    int quizNumber() const;
    static bool isTutor();
    Board *board() { return &m_board; }
    QuizDirection *direction() { return &m_direction; }
    // Null until m_result is set. That must happen before phaseChanged() goes out, or QML goes on
    // with the former pointer.
    QuizResult *result() const { return m_result.get(); }

    Q_INVOKABLE void replayPassage();
    Q_INVOKABLE void nextScript();
    Q_INVOKABLE void previousQuiz();
    Q_INVOKABLE void nextQuiz();
    Q_INVOKABLE void toggleDirection();
    Q_INVOKABLE void toggleAnswers();
    /// Tells which of the second answers are right.
    Q_INVOKABLE void check();
    Q_INVOKABLE void goOnAfterCheck();
    Q_INVOKABLE void nextStudy();

Q_SIGNALS:
    void phaseChanged();
    void scriptChanged();
    void passageSoundingChanged();
    void placeChanged();
    void answerShownChanged();

private:
    static KXStudyUnit &unit();
    // Wraps the address of m_questions, not a copy, so QML sees a changed list only when
    // scriptChanged() makes it read again.
    QQmlListProperty<QuizControls> shownQuestions() { return {this, &m_questions}; }
    std::shared_ptr<KXScript> script() const;
    void start();
    void makeQuestions();
    void goOn();
    // The flag is that of QuizSounds::passageEnded(). It is false also when a script without a
    // playable passage is reported as ended with nothing heard.
    void passageEnded(bool isReplay);
    bool isComplete() const;
    void complete();
    void read(int place);
    void saveHistory(const KXScript &script);
    void nextScriptMove();
    void finish();
    void keepResult();
    void showResult();
    void setAnswerPercentage();
    void setPhase(Phase phase);

    // Declared before the other members and so initialised first: their initialisers may read it,
    // as QuizSounds needs isQuestionSolve.
    const QuizSettings m_settings;
    ScriptWalk m_walk;
    QuizAnswers m_answers;
    QuizSounds m_sounds;
    QuizDirection m_direction;
    // The result has no QObject parent and belongs to this pointer; its ScriptResults are its
    // children and go with it.
    std::unique_ptr<QuizResult> m_result;
    QList<QuizControls *> m_questions;
    Phase m_phase = Answering;
    bool m_isSolvedAnew = false; ///< the earlier answers have gone, and nobody knows yet
    // A write from QML emits answerShownChanged() by itself, an assignment in C++ does not.
    bool m_isAnswerShown = false;
    Board m_board;
};

} // namespace listeningquiz
