#include "pages/quiz/ReadingQuizPage.h"

#include "foundation/Const.h"
#include "globals/AppGlobalInfos.h"
#include "media/DefaultEffectEnum.h"
#include "media/EffectPlayer.h"
#include "pages/quiz/MiddleLevelReadingQuizStep1Page.h"
#include "pages/quiz/MiddleLevelReadingQuizStep2Page.h"
#include "pages/quiz/MiddleLevelReadingQuizStep4Page.h"

#include <numeric>

namespace quiz
{

namespace
{

constexpr int ReportMs = 1000;
constexpr int BeforeFinishMs = 1000;

QString direction()
{
    return Const::isMiddle() ? "Quiz.mp3" : "quiz_test.mp3";
}

const QList<WordEntity> &vocabulary()
{
    return LearningManager::current()->currentContents()->wordList();
}

} // namespace

std::optional<SPGInformation> ReadingQuizPage::information() const
{
    if (!Const::isMiddle())
        return SPGInformation{.mainText = "퀴즈를 시작합니다.",
            .subText = "학습한 내용을 토대로 문제를 풀어주세요.",
            .soundUrl = directionPath(direction())};
    return SPGInformation{.mainText = "Let’s start Quiz.",
        .subText = "Solve the questions based on what you’ve learned.",
        .soundUrl = directionPath(direction())};
}

StudyPageGroup::DownloadJobs ReadingQuizPage::downloadImagesInfo() const
{
    return filesOfPage({direction()});
}

void ReadingQuizPage::startStudy(int)
{
    const StudyStepEntity &data = *studyStepEntity();
    m_quiz =
        std::make_unique<MiddleLevelReadingQuizDataManager>(vocabulary(), data.kxTexts, data.haveaKrText, m_isHomework);
    m_record.begin(m_quiz->counts(), m_quiz->maxKXPoint());
    if (auto former = std::move(m_report)) {
        showReport(false);
        former.release()->deleteLater(); // after its view
    }
    if (m_record.itemCount() > 0)
        advance(0);
    else
        invokeEndStudy();
}

void ReadingQuizPage::endStudy(EndStudyEvent &event)
{
    if (m_step) {
        m_step->stop();
        m_step->disconnect(this);
    }
    QuizPage::endStudy(event);
}

/// To this step, or the first behind it that has questions.
void ReadingQuizPage::advance(int stepIndex)
{
    const std::array<int, 4> counts = m_quiz->counts();
    const auto next = std::find_if(counts.begin() + stepIndex, counts.end(), [](int count) { return count > 0; });
    if (next == counts.end()) {
        displayReport();
        return;
    }
    m_stepIndex = int(next - counts.begin());
    m_hasSentences = counts.back() > 0;
    auto former = std::exchange(m_step, makeStep(m_stepIndex, std::accumulate(counts.begin(), next, 1)));
    connect(m_step.get(), &QuizStep::answered, this, &ReadingQuizPage::answered);
    connect(m_step.get(), &QuizStep::over, this, [this] { advance(m_stepIndex + 1); });
    newQuestion();
    Q_EMIT stepChanged();
    if (former)
        former.release()->deleteLater(); // after its view
}

std::unique_ptr<QuizStep> ReadingQuizPage::makeStep(int stepIndex, int firstNumber) const
{
    switch (stepIndex) {
    case 0:
        return std::make_unique<MiddleLevelReadingQuizStep1Page>(
            m_quiz->step1QuizData(), vocabulary(), Const::machineEnum != MachineEnums::MOBILE);
    case 1:
        return std::make_unique<MiddleLevelReadingQuizStep2Page>(m_quiz->step2QuizData(), firstNumber);
    case 2:
        return std::make_unique<MiddleLevelReadingQuizStep2Page>(m_quiz->step3QuizData(), firstNumber);
    default:
        return std::make_unique<MiddleLevelReadingQuizStep4Page>(m_quiz->step4QuizData(), firstNumber);
    }
}

void ReadingQuizPage::answered(const QuizAnswer &answer)
{
    m_record.answer(answer.number, answer.isRight, m_quiz->points(m_stepIndex, answer.isRight));
    m_record.describe(answer.number, answer.question, answer.correctAnswer, answer.userAnswer);
    if (m_record.isComplete())
        m_record.complete();
    invokeProcess();
}

void ReadingQuizPage::displayReport()
{
    const LearningManager &study = *LearningManager::current();
    reportDataEntity data;
    data.userName = AppGlobalInfos::getInstance().currentUser()->userEName;
    data.score = m_record.mark();
    data.bookName = study.currentContents()->contentsEntity()->bookName;
    data.itemCounts = m_quiz->counts();
    for (const auto &question : learningStepHistory()->stepQuestions().values()) {
        const UserAnswer &answer = *question->firstAnswer();
        data.answers.append(
            {question->qId.toInt(), answer.correct == "true", question->qText, question->correctAnswer, answer.answer});
    }
    m_report = std::make_unique<QuizReportPage>(data);
    m_turn.later(ReportMs, [this] {
        showReport(true);
        invokePrintTop();
    });
}

void ReadingQuizPage::showReport(bool isShown)
{
    m_isReportShown = isShown;
    m_canFinish = false;
    Q_EMIT reportChanged();
    if (!isShown)
        return;
    m_turn.later(BeforeFinishMs, [this] {
        m_canFinish = true;
        Q_EMIT reportChanged();
    });
}

void ReadingQuizPage::finish()
{
    if (!m_canFinish)
        return;
    click();
    invokeEndStudy();
}

} // namespace quiz
