#include "pages/listeningquiz/QuizContainerPage.h"

#include "foundation/Const.h"
#include "globals/AppGlobalInfos.h"
#include "media/DefaultEffectEnum.h"
#include "media/EffectPlayer.h"
#include "panels/TopMainMenu.h"
#include "records/LearningManager.h"
#include "study/ScriptManager.h"
#include "study/StepTraits.h"

namespace listeningquiz
{

namespace
{

constexpr int SETNEXT_DELAY = 300;
constexpr int SETRESULT_DELAY = 1000;

ScriptManager &map()
{
    return ScriptManager::getInstance();
}

} // namespace

QuizContainerPage::QuizContainerPage(const QuizSettings &settings)
    : m_settings(settings)
    , m_answers(settings)
    , m_sounds(settings.isQuestionSolve)
{
    connect(&m_sounds, &QuizSounds::passageSoundingChanged, this, &QuizContainerPage::passageSoundingChanged);
    connect(&m_sounds, &QuizSounds::passageEnded, this, &QuizContainerPage::passageEnded);
    connect(&m_sounds, &QuizSounds::quizEnded, this, [this] {
        if (m_answers.openQuiz(*script()) < 0)
            goOn();
    });
    connect(&m_walk, &ScriptWalk::arrived, this, [this](bool isChosen) {
        if (isChosen)
            m_answers.clear(*script()); // he answers it anew
        start();
    });
}

KXStudyUnit &QuizContainerPage::unit()
{
    return LearningManager::current()->currentContents()->studyUnit();
}

std::shared_ptr<KXScript> QuizContainerPage::script() const
{
    return unit().scriptList().value(m_walk.index()); // also of a text with questions
}

void QuizContainerPage::setLearningStepHistory(std::shared_ptr<LearningStepHistory> history)
{
    StudyPageGroup::setLearningStepHistory(history);
    m_isSolvedAnew = isQuestionSolve() && history->progressRate() > 0;
    m_answers.begin(history);
}

std::optional<SPGInformation> QuizContainerPage::information() const
{
    return informationOfStep();
}

StudyPageGroup::DownloadJobs QuizContainerPage::downloadImagesInfo() const
{
    const QString ending = Const::isMiddle() ? "_mid.mp3" : ".mp3";
    return filesOfPage({"listening_quiz" + ending, "quistion_solve" + ending}, "listeningquiz");
}

void QuizContainerPage::startStudy(int)
{
    if (std::exchange(m_isSolvedAnew, false))
        invokeProcess();
    if (unit().scriptCount() == 0) {
        finish();
        return;
    }
    m_answers.restartFinished();
    unit().currentScriptIndex = m_answers.firstScript();
    m_walk.begin(isQuestionSolve());
    start();
}

void QuizContainerPage::endStudy(EndStudyEvent &)
{
    if (m_walk.end()) { // once: the study moves on from there
        // a homework may have its last answer before the passage is over
        if (m_phase < Finished && m_settings.isHomework && !isQuestionSolve() && m_answers.openScript() < 0)
            keepResult();
        if (m_phase >= Finished)
            m_answers.lastScriptSetting();
    }
    map().visibleInit(false);
    m_sounds.stopMP3();
    m_answers.end();
}

void QuizContainerPage::runCommand(SPGCommand &command)
{
    m_board.runCommand(command);
    m_direction.board()->runCommand(command);
    const bool isPause = command.commandEnums == SPGCommandEnums::StudyPause;
    if (m_phase >= Finished || !(isPause || command.commandEnums == SPGCommandEnums::Exit))
        return;
    if (isPause && command.data.toBool()) {
        m_turn.next();
        m_sounds.pause();
        return;
    }
    if (isPause)
        m_sounds.resume();
    if (isComplete()) // neither a pause nor the board holds it up any more
        complete();
}

void QuizContainerPage::start()
{
    m_turn.next();
    map().setWrongIndex();
    m_direction.setVisible(false);
    m_board.drawClear();
    m_direction.board()->drawClear();
    TopMainMenu::offerBoard(StepTraits::of(stepCode()).hasBoard); // again, after a result
    setPhase(Answering);
    const QList<QuizControls *> former = std::exchange(m_questions, {});
    makeQuestions();
    m_sounds.start(script(), m_questions, std::max(0, isQuestionSolve() ? m_answers.openQuiz(*script()) : 0));
    newQuestion();
    Q_EMIT scriptChanged();
    Q_EMIT placeChanged();
    for (QuizControls *question : former)
        question->deleteLater(); // after their views
}

void QuizContainerPage::makeQuestions()
{
    for (const auto &quiz : script()->quizList) {
        auto *question = new QuizControls(quiz);
        question->setParent(this);
        question->wrongExamlpleSelect = isQuestionSolve();
        question->replay = m_settings.replay;
        question->setEnabled(!isQuestionSolve() || m_answers.isAsked(*quiz));
        question->showExamples(m_isAnswerShown);
        question->showChoice();
        for (const auto signal : {&QuizControls::examClickEvent, &QuizControls::examWrongClickEvent}) {
            connect(question, signal, this, [this, question] {
                click();
                if (m_answers.saveChoice(question->quiz()))
                    invokeProcess();
                goOn();
            });
        }
        connect(question, &QuizControls::questionSoundEvent, this, &QuizContainerPage::read);
        m_questions.append(question);
    }
}

/// After an answer, or the passage.
void QuizContainerPage::goOn()
{
    const int open = m_answers.openQuiz(*script());
    if (open >= 0) {
        if (open != place())
            newQuestion(); // the list moves there
        m_sounds.quizMoveControl(open);
        Q_EMIT placeChanged();
    } else if (m_sounds.isPassageEnded()) {
        complete();
    } else {
        m_sounds.finishPassage();
    }
}

void QuizContainerPage::passageEnded(bool isReplay)
{
    if (isComplete()) {
        m_sounds.stopMP3();
        complete();
    } else if (!isReplay && !script()->isQuizFirst) {
        goOn();
    }
}

bool QuizContainerPage::isComplete() const
{
    return m_sounds.isPassageEnded() && m_answers.openQuiz(*script()) < 0;
}

void QuizContainerPage::complete()
{
    if (isQuestionSolve()) {
        if (m_phase == Answering)
            setPhase(Checkable);
        return;
    }
    m_turn.next();
    if (!m_board.isShown())
        m_turn.later(SETNEXT_DELAY, [this] { nextScriptMove(); });
}

/// From its number on, because the learner wants it.
void QuizContainerPage::read(int place)
{
    m_sounds.quizMove(place);
    Q_EMIT placeChanged();
}

void QuizContainerPage::saveHistory(const KXScript &script)
{
    for (const auto &quiz : script.quizList) {
        if (m_answers.saveHistory(*quiz))
            invokeProcess();
    }
}

void QuizContainerPage::nextScriptMove()
{
    m_turn.next();
    m_sounds.stopMP3();
    saveHistory(*script());
    setAnswerPercentage();
    const int open = m_answers.openScript();
    if (scriptNumber() < m_answers.scriptCount())
        m_walk.goOn();
    else if (open >= 0)
        m_walk.moveTo(open);
    else
        finish();
}

void QuizContainerPage::nextScript()
{
    if (m_walk.isFree())
        nextScriptMove();
}

void QuizContainerPage::previousQuiz()
{
    if (!m_walk.isFree() || isQuestionSolve())
        Q_EMIT placeChanged();
    else if (place() > 0)
        read(place() - 1);
    else
        m_walk.previous();
}

void QuizContainerPage::nextQuiz()
{
    if (place() + 1 < m_questions.size())
        read(place() + 1);
    else
        nextScript();
}

void QuizContainerPage::replayPassage()
{
    if (m_settings.replay || isQuestionSolve())
        m_sounds.soundPlayDictation();
}

void QuizContainerPage::toggleDirection()
{
    m_direction.getDirection(*script());
    m_direction.setVisible(!m_direction.isVisible());
}

void QuizContainerPage::toggleAnswers()
{
    m_isAnswerShown = !m_isAnswerShown;
    for (QuizControls *question : std::as_const(m_questions))
        question->showExamples(m_isAnswerShown);
    Q_EMIT answerShownChanged();
}

void QuizContainerPage::check()
{
    click();
    m_sounds.stopMP3();
    for (int place = int(m_questions.size()) - 1; place >= 0; --place) {
        if (!m_answers.isAsked(m_questions.at(place)->quiz()))
            continue;
        m_questions.at(place)->correctOK();
        m_sounds.setPlace(place); // the first mark is seen first
    }
    Q_EMIT placeChanged();
    saveHistory(*script());
    newQuestion(); // "Next" comes in the place of "Check"
    setPhase(Checked);
}

void QuizContainerPage::goOnAfterCheck()
{
    click();
    nextScriptMove();
}

void QuizContainerPage::finish()
{
    map().setWrongIndex();
    keepResult();
    SPGCommand exit(SPGCommandEnums::Exit); // nobody writes on the result
    invokeCommand(exit);
    TopMainMenu::offerBoard(false);
    SPGCommand command(SPGCommandEnums::CompleteAnimation);
    invokeCommand(command);
    m_turn.later(SETRESULT_DELAY, [this] { showResult(); });
}

/// What follows from all answers together: the bonus, and the steps that are left.
void QuizContainerPage::keepResult()
{
    setPhase(Finished);
    m_answers.finish();
    setAnswerPercentage();
    if (!isQuestionSolve())
        invokeListeningQuizEndStudy();
    invokeProcess();
}

void QuizContainerPage::showResult()
{
    if (!m_result) {
        m_result = std::make_unique<QuizResult>(
            unit().scriptList(), QuizAnswers::answerPercentage(), QuizAnswers::reAnswerPercentage());
    }
    setPhase(Result);
}

void QuizContainerPage::setAnswerPercentage()
{
    const int percentage = QuizAnswers::answerPercentage();
    if (!isQuestionSolve())
        LearningManager::current()->currentUserStudyInfo()->quizMark = percentage;
    traceLog(QStringLiteral("퀴즈점수 :: %1::%2").arg(percentage).arg(QuizAnswers::reAnswerPercentage()));
}

void QuizContainerPage::nextStudy()
{
    click();
    invokeEndStudy();
}

QString QuizContainerPage::displayScript() const
{
    const QString text = script() ? script()->displayScript : QString();
    return text.isEmpty() ? "Listen carefully and answer the following questions." : text;
}

bool QuizContainerPage::hasPassage() const
{
    return script() && script()->isCanPlay;
}

int QuizContainerPage::quizNumber() const
{
    return m_questions.isEmpty() ? 1 : m_questions.at(place())->number();
}

bool QuizContainerPage::isTutor()
{
    return AppGlobalInfos::getInstance().currentUser()->userType != UserTypeEnum::Student;
}

void QuizContainerPage::setPhase(Phase phase)
{
    m_phase = phase;
    Q_EMIT phaseChanged();
}

} // namespace listeningquiz
