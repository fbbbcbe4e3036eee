/*
 * Leads the learner through the explanation, the questions and the result.
 * setLearningStepHistory() must come before startStudy(), which reads the questions and marks
 * opened there. m_asked holds the indices still to ask: showQuestion() shows the first, answered()
 * takes it off, and a second later offerNextStep() sets the way that goOn() then follows. When the
 * list is empty, the way leads to the result or, with answers still wrong while solving again, to
 * another pass.
 */
#include "pages/grammarquiz/GrammarQuizPage.h"

#include "globals/AppGlobalInfos.h"
#include "media/EffectPlayer.h"
#include "panels/LeftMainMenu.h"
#include "panels/TopMainMenu.h"
#include "records/LearningManager.h"

namespace grammarquiz
{

namespace
{

constexpr int NextStepMs = 1000;
constexpr int BoardButtonMs = 500;

} // namespace

GrammarQuizPage::GrammarQuizPage(const GrammarQuizSettings &settings)
    : m_settings(settings)
    , m_answers(settings)
{
    connect(&m_building, &GrammarBuilding::rebuildingChanged, this, [this] {
        if (m_building.isRebuilding())
            m_waiting.loadingDefaultStart();
        else
            m_waiting.loadingDefaultStop();
    });
}

void GrammarQuizPage::setLearningStepHistory(std::shared_ptr<LearningStepHistory> history)
{
    StudyPageGroup::setLearningStepHistory(history);
    m_answers.open(std::move(history));
}

std::optional<SPGInformation> GrammarQuizPage::information() const
{
    return informationOfStep();
}

StudyPageGroup::DownloadJobs GrammarQuizPage::downloadImagesInfo() const
{
    const QString level = Const::isMiddle() ? "mid.mp3" : "ele.mp3";
    return filesOfPage({"grammar_quiz_" + level, "grammar_quiz_resolve_" + level}, "grammarquiz");
}

void GrammarQuizPage::startStudy(int)
{
    // Without a single first mark there is nothing to solve again.
    if (m_settings.isResolve && !m_answers.isAnyAnswered()) {
        invokeEndStudy(); // the quiz comes first
        return;
    }
    m_quizStart = StudyClock::instance().milliseconds();
    m_asked = m_answers.toAsk();
    // The quiz asks in order, so the first open index is also the number of questions answered.
    // With 4 of 10 answered, floors 0 to 3 rise from their marks and floor 4 is begun; with
    // nothing left to ask it is 10.
    const int answered = m_asked.value(0, quizCount());
    m_building.initAnimation(quizCount());
    // With nothing left to ask, the index would lie one past the last floor, so the crane is held
    // at that floor.
    if (m_settings.isResolve)
        m_building.rebuild(m_answers.marks(), std::min(answered, quizCount() - 1));
    else if (answered > 0)
        m_building.continueAnimation(m_answers.marks().first(answered));
    else
        m_building.animationNext();
    if (m_asked.isEmpty()) {
        // Closes the explanation and withdraws the board, as leaving the explanation for the
        // questions would.
        grammarQuestion();
        showResult();
        return;
    }
    if (!m_settings.isResolve)
        grammarRefer();
    // In the quiz the first question is made while the explanation is still open, so it is ready
    // when that closes.
    showQuestion();
}

void GrammarQuizPage::endStudy(EndStudyEvent &)
{
    // Otherwise the button could still be offered after the step has ended.
    StudyClock::instance().cancel(m_boardButton);
    m_explanation.close();
    m_building.stop();
    EffectPlayer::instance().stop(DefaultEffectEnum::GRAMMAR_RESUlT_ALL_CORRECT);
    EffectPlayer::instance().stop(DefaultEffectEnum::GRAMMAR_RESULT_WRONG);
}

void GrammarQuizPage::runCommand(SPGCommand &command)
{
    StudyPageGroup::runCommand(command);
    m_board.runCommand(command);
}

void GrammarQuizPage::showQuestion()
{
    setWay(Way::None);
    const GrammarAnswers::Question &asked = m_answers.questions().at(m_asked.first());
    // Keeps the old control alive past the assignment below, so the view can change over at
    // questionChanged() before the control is deleted.
    auto former = std::move(m_question);
    m_question =
        std::make_unique<GrammarControl>(asked.quiz, asked.displayScript, m_settings.isHomework, m_settings.isResolve);
    connect(m_question.get(), &GrammarControl::examClickEvent, this, &GrammarQuizPage::answered);
    connect(m_question.get(), &GrammarControl::grammarQuestionCorrect, this, &GrammarQuizPage::answered);
    newQuestion();
    Q_EMIT questionChanged();
    if (former)
        former.release()->deleteLater(); // after its view
}

void GrammarQuizPage::answered(bool isRight, const QString &userCorrect)
{
    // Taken off first, because the tests for an empty list below mean that this was the last
    // question.
    const int question = m_asked.takeFirst();
    playEffect(isRight ? DefaultEffectEnum::GRAMMAR_ANSWER : DefaultEffectEnum::GRAMMAR_WRONG);
    if (isRight)
        m_building.correctAnimation(question);
    else
        m_building.wrongAnimation(question);
    const int points = m_answers.add(question, isRight, userCorrect);
    // The mark is set before invokeProcess(), so that it is up to date by then.
    if (m_asked.isEmpty())
        LearningManager::current()->currentUserStudyInfo()->quizMark = m_answers.firstRate();
    // the step for wrong answers is there before anything is saved: without it the homework would be complete
    if (m_asked.isEmpty() && !m_settings.isResolve && m_answers.isAnyWrong())
        invokeGrammarQuizEndStudy();
    // Follows the same rule as add(): a wrong answer while solving again leaves no record and
    // starts no process.
    if (m_answers.isRecorded(isRight))
        invokeProcess();
    if (points > 0)
        Q_EMIT scored(points);
    // As long as the control waits before it reveals the solution, so the way on does not open
    // ahead of it.
    m_turn.later(NextStepMs, [this] { offerNextStep(); });
}

void GrammarQuizPage::offerNextStep()
{
    if (!m_asked.isEmpty())
        setWay(Way::NextQuestion);
    else if (m_settings.isResolve && m_answers.isAnyWrong())
        setWay(Way::Retry);
    else
        setWay(Way::Result);
}

void GrammarQuizPage::goOn()
{
    switch (m_way) {
    case Way::None:
        break;
    case Way::NextQuestion:
        // When solving again the whole building stands already and only the crane moves; in the
        // quiz a new floor is begun.
        if (m_settings.isResolve)
            m_building.moveWorker(m_asked.first());
        else
            m_building.animationNext();
        showQuestion();
        break;
    case Way::Result:
        showResult();
        break;
    case Way::Retry:
        retry();
        break;
    case Way::End:
        invokeEndStudy();
        break;
    }
}

void GrammarQuizPage::showResult()
{
    LearningManager &study = *LearningManager::current();
    // Comes before the result page is made, which so gets a unit without blank marks.
    m_answers.close();
    // m_question is null when the step started with nothing left to ask; no quiz was taken then,
    // and none is reported.
    if (m_question && !m_settings.isResolve && study.isOfStudent())
        study.addCurrentQuizResultDataInfo(m_answers.report(StudyClock::instance().milliseconds() - m_quizStart));
    m_result = std::make_unique<GrammarQuizResultPage>(study.currentContents()->studyUnit(), m_settings);
    study.currentUserStudyInfo()->quizMark = m_answers.firstRate(); // the last question may have gone since
    playEffect(m_result->sound());
    // Has an effect only if the building was stopped in the meantime; otherwise it stays as built.
    m_building.initAnimation(quizCount());
    setWay(m_settings.isHomework && m_answers.isAnyWrong() ? Way::Retry : Way::End);
    newQuestion();
    Q_EMIT resultChanged();
}

/// The step for wrong answers follows the quiz by itself, and then itself until nothing is wrong.
void GrammarQuizPage::retry()
{
    if (!m_settings.isResolve) {
        // The menu entry for the wrong answers is requested before the quiz ends, so that the step
        // can follow it.
        invokeGrammarQuizMenuAdd();
        invokeEndStudy();
        return;
    }
    // Raised before the step starts again, so the answers of the new pass earn no points.
    ++LearningManager::current()->currentContents()->studyUnit().wrongStudyCount;
    const auto menu = StudyMenuCodeEnum::MGRQT;
    MenuClickEvent again(value(menu), menu, StudyStepCodeEnum::GrammarQuestionSolve);
    if (LeftMainMenu::LEFT_MENU)
        LeftMainMenu::LEFT_MENU->dispatchEvent(again);
}

/// Tutors write on the explanation, but only before the quiz itself.
void GrammarQuizPage::grammarRefer()
{
    m_explanation.open();
    // The timer is kept in m_boardButton so that leaving the explanation or the step within these
    // 500 ms can cancel it.
    if (stepCode() == value(StudyStepCodeEnum::GrammarQuiz))
        m_boardButton = StudyClock::instance().later(BoardButtonMs, this, [] { TopMainMenu::offerBoard(true); });
}

void GrammarQuizPage::grammarQuestion()
{
    m_explanation.close();
    newQuestion();
    // What follows concerns the board, which is offered in the quiz step alone.
    if (m_settings.isResolve)
        return;
    // Cancelled before the board is withdrawn, or a learner who goes on within 500 ms would see
    // the button appear over the questions.
    StudyClock::instance().cancel(m_boardButton);
    SPGCommand exit(SPGCommandEnums::Exit);
    invokeCommand(exit);
    TopMainMenu::offerBoard(false);
}

void GrammarQuizPage::setWay(Way way)
{
    m_way = way;
    Q_EMIT wayChanged();
}

} // namespace grammarquiz
