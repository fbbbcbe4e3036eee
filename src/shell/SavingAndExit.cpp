#include "shell/SavingAndExit.h"

#include "foundation/Const.h"
#include "foundation/LocalDirectoryFileManager.h"
#include "foundation/Log2File.h"
#include "media/DefaultEffectEnum.h"
#include "media/EffectPlayer.h"
#include "media/native/RecordingRequests.h"
#include "popups/InfomationPopup.h"
#include "records/EssaySending.h"
#include "records/LearningManager.h"

namespace
{

/// An interim save is due after so much progress in a step, or so long after the last one. What was answered is saved
/// after as long, even if nothing else follows.
constexpr int IntervalProgress = 30;
constexpr qint64 IntervalMs = 15'000;
/// From here on a self-study counts that is left before its end.
constexpr int LeastSelfStudy = 30;
/// So long the learner waits on his way out while nothing moves.
constexpr int PatienceMs = 30'000;
/// How long after a try that got no answer the next one comes.
constexpr int RetryMs = 3'000;
/// How often he looks whether all is sent.
constexpr int SendingMs = 500;
/// So long a session that ends waits for all of it. A second later the system ends the application (SessionEnd).
constexpr int SessionMs = 9'000;

const QString StartAgain = QStringLiteral("학습툴을 재실행해 주세요.");

LearningManager &study()
{
    return *LearningManager::current();
}

} // namespace

SavingAndExit::SavingAndExit(const ExecuteArgs &arguments, PageLife &pages)
    : m_arguments(arguments)
    , m_pages(pages)
    , m_preSaveCurrentStep(Clock::instance().milliseconds())
{
    connect(&EssaySending::getInstance(), &EssaySending::overtaken, this, &SavingAndExit::tellOvertaken);
}

int SavingAndExit::progress() const
{
    return int(study().progressRate());
}

/// Whoever leaves a self-study has ended it.
bool SavingAndExit::isWholeStudyWanted() const
{
    return progress() >= 100 || !m_arguments.isHomework();
}

/// Who leaves a self-study early has not studied, unless he has come to its end.
bool SavingAndExit::isWorthSaving() const
{
    if (m_arguments.isHomework())
        return study().progressRate() > 0;
    return progress() >= LeastSelfStudy || study().storeLearingHistory()->isOfWholeStudy();
}

/// Whether the academy lacks anything. What is on its way may not arrive.
bool SavingAndExit::hasNews() const
{
    const bool isUnreported =
        isWholeStudyWanted() && study().currentUserStudyInfo()->report != UserStudyHomeworkInfo::Report::Accepted;
    return m_hasNews || study().progressRate() != m_progressOld || isUnreported
        || !study().storeLearingHistory()->isComplete();
}

void SavingAndExit::begin()
{
    if (std::exchange(m_hasBegun, true))
        return;
    m_progressOld = study().progressRate();
    if (m_arguments.isHomework() && study().isOfStudent())
        Clock::instance().every(IntervalMs, this, [this] { saveWhatIsNew(); });
}

/// Answers that were told by no event show in the progress.
void SavingAndExit::saveWhatIsNew()
{
    const bool isNew = m_hasNews || study().progressRate() != m_progressOld;
    if (isNew && !m_leavesSince && !m_isCloseAfterSave && !m_pages.isStep(StudyStepCodeEnum::Quiz))
        saveHistory(false);
}

void SavingAndExit::progressStudyHandler(const LearningEvent &event)
{
    // a quiz is kept, and saved, once it is complete
    m_hasNews = m_hasNews || !m_pages.isStep(StudyStepCodeEnum::Quiz);
    if (!event.menuCode)
        return;
    const QString menu = value(*event.menuCode);
    if (std::exchange(m_currentMenuForSave, menu) != menu)
        m_preProgressCurrentStep = 0;
    const MenuStepInfo::Node group = study().currentMenuStep()->findParent(menu);
    if (!m_arguments.isHomework() || m_pages.isStep(StudyStepCodeEnum::Quiz) || !group || group->progressRate() >= 100)
        return;
    const qint64 sinceLast = Clock::instance().milliseconds() - m_preSaveCurrentStep;
    if (event.progressRate < m_preProgressCurrentStep + IntervalProgress && sinceLast < IntervalMs)
        return;
    saveHistory(false);
    m_preProgressCurrentStep = event.progressRate;
}

void SavingAndExit::saveHistory(bool completeLearning, bool isForce, bool closeAfterSave)
{
    const double now = study().progressRate();
    m_isCloseAfterSave = m_isCloseAfterSave || closeAfterSave;
    Log2File::getInstance().logging(this, Log2File::INFO, "[저장체크] 진행율 {0} -> {1}.", int(m_progressOld),
        QStringLiteral("%1, isHomework :: %2").arg(int(now)).arg(m_arguments.isHomework() ? "true" : "false"));
    if (!study().isOfStudent()) {
        // others have nothing to save; at the end of their look they leave
        if (completeLearning || closeAfterSave)
            exit();
        return;
    }
    if ((now == m_progressOld && !m_hasNews && !isForce) || study().storeLearingHistory()->isOvertaken())
        return;
    m_progressOld = now;
    m_hasNews = false;
    m_preSaveCurrentStep = Clock::instance().milliseconds();
    if ((closeAfterSave || completeLearning) && !m_afterNotice)
        showSaving();
    study().saveLearingHistory(completeLearning);
}

void SavingAndExit::showSaving()
{
    if (m_saveLoadingPopup.isOpen())
        return;
    auto view = std::make_unique<Loading>();
    view->setMessage("저장 중 입니다. 잠시만 기다려 주세요");
    m_saveLoadingPopup.setLoading(std::move(view));
    m_saveLoadingPopup.show(Popup::Owner::Application);
}

void SavingAndExit::saveComplete(bool isSuccess)
{
    Clock::instance().cancel(m_patience);
    if (!m_leavesSince)
        m_saveLoadingPopup.close();
    m_hasNews = m_hasNews || !isSuccess; // the next save makes up for it
    const bool isOfWholeStudy = study().storeLearingHistory()->isOfWholeStudy();
    if (study().storeLearingHistory()->isOvertaken())
        tellOvertaken();
    else if (!isSuccess && (m_isCloseAfterSave || isOfWholeStudy))
        tellFailure();
    else if (m_isCloseAfterSave && EssaySending::getInstance().isUnsaved() && mayArriveYet())
        saveRest(); // the line came back just behind the essay's try
    else if (m_isCloseAfterSave)
        exit();
    else if (isOfWholeStudy && !m_arguments.isHomework())
        closeApplication(); // a self-study has no report to show at its end
}

void SavingAndExit::tell(const QString &message, const QString &hint, std::function<void()> then)
{
    m_afterNotice = std::move(then);
    m_saveLoadingPopup.close();
    if (m_isSessionEnding)
        goOn();
    else
        NoticePopup::opens(
            Popup::Owner::Application, EnumPopupMode::WARNING_MODE, message, hint, {this, [this] { goOn(); }});
}

/// A notice that counted as read when the session ended may still be pressed away.
void SavingAndExit::goOn()
{
    if (const auto then = std::exchange(m_afterNotice, nullptr))
        then();
}

/// Once; then all of it is tried again, for a while also where no answer comes.
void SavingAndExit::tellFailure()
{
    if (m_afterNotice)
        return;
    if (!std::exchange(m_hasToldFailure, true))
        tell("저장에 실패했습니다.", StartAgain, [this] { leave(); });
    else if (mayArriveYet())
        Clock::instance().later(RetryMs, this, [this] { saveRest(); });
    else
        exit();
}

/// Unlike what the academy has refused, what the line has kept is worth another try, but none that begins when the
/// learner has no patience left.
bool SavingAndExit::mayArriveYet() const
{
    const qint64 nextTry = Clock::instance().milliseconds() + RetryMs;
    return FrameClient::hasBrokenOffSince(m_triesSince) && nextTry <= *m_leavesSince + PatienceMs;
}

/// What the learner does from now on would be lost.
void SavingAndExit::tellOvertaken()
{
    if (m_afterNotice)
        return;
    const auto goOut = [this] { m_leavesSince ? saveLast() : leave(); };
    if (std::exchange(m_hasToldOvertaken, true)) {
        goOut();
        return;
    }
    Q_EMIT closeConfirmed();
    tell("다른 기기에서 학습이 계속되었습니다.", StartAgain, goOut);
}

void SavingAndExit::closeApplication(bool immediately)
{
    if (m_leavesSince)
        return;
    if (immediately) {
        leave();
        return;
    }
    if (std::exchange(m_isAsking, true))
        return;
    if (Const::isCheckUpEnd) {
        playEffect(DefaultEffectEnum::WRONG_NOTICE);
        NoticePopup::opens(Popup::Owner::Application, EnumPopupMode::WARNING_MODE, "학습단어를 선택해주세요.", {},
            {this, [this] { m_isAsking = false; }});
        return;
    }
    m_pages.setLearnerAsked(true);
    InfomationPopup::asks(Popup::Owner::Application, "종료", "학습을 종료하시겠습니까?",
        {this, [this](bool isConfirmed) { informationCloseAppListener(isConfirmed); }});
}

void SavingAndExit::closeWithSession()
{
    if (std::exchange(m_isSessionEnding, true))
        return;
    Clock::instance().later(SessionMs, this, [this] { end(); });
    if (m_afterNotice)
        goOn();
    else
        closeApplication(true);
}

void SavingAndExit::informationCloseAppListener(bool isConfirmed)
{
    if (m_isSessionEnding)
        return;
    m_isAsking = false;
    if (isConfirmed)
        leave();
    else
        m_pages.setLearnerAsked(false);
}

void SavingAndExit::leave()
{
    m_leavesSince = Clock::instance().milliseconds();
    Q_EMIT closeConfirmed();
    if (!m_hasBegun) {
        exit();
        return;
    }
    m_pages.endStudy();
    saveRest();
}

/// Also an essay that could not be saved when its page was left.
void SavingAndExit::saveRest()
{
    m_triesSince = Clock::instance().milliseconds();
    EssaySending::getInstance().saveRest();
    saveLast();
}

bool SavingAndExit::isEssayMoving() const
{
    return EssaySending::getInstance().isUnderWay() && FrameClient::quietSince(*m_leavesSince) < PatienceMs;
}

/// An essay that is on its way comes first, because it may still count.
void SavingAndExit::saveLast()
{
    if (m_afterNotice)
        return; // and then it comes again
    if (isEssayMoving()) {
        showSaving();
        Clock::instance().later(SendingMs, this, [this] { saveLast(); });
        return;
    }
    if (!isWorthSaving() || !hasNews() || study().storeLearingHistory()->isOvertaken()) {
        exit();
        return;
    }
    waitForSave();
    saveHistory(isWholeStudyWanted(), true, true);
}

void SavingAndExit::waitForSave()
{
    const qint64 left = PatienceMs - FrameClient::quietSince(*m_leavesSince);
    if (left <= 0)
        tellFailure();
    else
        m_patience = Clock::instance().later(int(left), this, [this] { waitForSave(); });
}

/// What is still being sent holds it up, but not for ever.
void SavingAndExit::exit()
{
    if (m_afterNotice)
        return; // and then it comes again
    if (!m_leavesSince)
        m_leavesSince = Clock::instance().milliseconds();
    const bool isEssayMissing = EssaySending::getInstance().isUnsaved() && !isEssayMoving();
    if (isEssayMissing && (!m_hasToldFailure || mayArriveYet())) {
        tellFailure();
        return;
    }
    const RecordingRequests &recordings = RecordingRequests::toTeachers();
    if (isEssayMoving() || (recordings.isUnderWay() && recordings.quietSince(*m_leavesSince) < PatienceMs)) {
        showSaving();
        Clock::instance().later(SendingMs, this, [this] { exit(); });
        return;
    }
    if (recordings.isUnderWay() && !std::exchange(m_hasToldMissing, true)) {
        tell("선생님께 보내지 못한 녹음이 있습니다.", "학습툴을 재실행하여 다시 녹음해 주세요.", [this] { exit(); });
        return;
    }
    end();
}

void SavingAndExit::end()
{
    LocalDirectoryFileManager().deleteAllTemporaryFiles();
    Q_EMIT exitWanted();
}
