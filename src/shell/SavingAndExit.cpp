#include "shell/SavingAndExit.h"

#include "foundation/Const.h"
#include "foundation/LocalDirectoryFileManager.h"
#include "foundation/Log2File.h"
#include "media/DefaultEffectEnum.h"
#include "media/EffectPlayer.h"
#include "media/native/RecordingRequests.h"
#include "popups/InfomationPopup.h"
#include "records/LearningManager.h"

namespace
{

/// An interim save is due after so much progress in a step, or so long after the last one.
constexpr int IntervalProgress = 30;
constexpr qint64 IntervalMs = 15'000;
/// Who leaves a self-study this early has not studied.
constexpr int LeastSelfStudy = 30;
/// So long the learner waits for a save before he is told.
constexpr int PatienceMs = 30'000;
constexpr int RecordingsMs = 500;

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
}

int SavingAndExit::progress() const
{
    return int(study().progressRate());
}

void SavingAndExit::begin()
{
    if (!std::exchange(m_hasBegun, true))
        m_progressOld = progress();
}

void SavingAndExit::progressStudyHandler(const LearningEvent &event)
{
    if (!event.menuCode)
        return;
    const QString menu = value(*event.menuCode);
    if (std::exchange(m_currentMenuForSave, menu) != menu)
        m_preProgressCurrentStep = 0;
    const MenuStepInfo::Node group = study().currentMenuStep()->findParent(menu);
    if (!m_arguments.isHomework() || m_pages.isStep(StudyStepCodeEnum::Quiz) || !group || group->progressRate() >= 100)
        return;
    const qint64 now = Clock::instance().milliseconds();
    if (event.progressRate < m_preProgressCurrentStep + IntervalProgress && now - m_preSaveCurrentStep < IntervalMs)
        return;
    saveHistory(false);
    m_preProgressCurrentStep = event.progressRate;
    m_preSaveCurrentStep = now;
}

void SavingAndExit::saveHistory(bool completeLearning, bool isForce, bool closeAfterSave)
{
    const int now = progress();
    m_isCloseAfterSave = m_isCloseAfterSave || closeAfterSave;
    Log2File::getInstance().logging(this, Log2File::INFO, "[저장체크] 진행율 {0} -> {1}.", m_progressOld,
        QStringLiteral("%1, isHomework :: %2").arg(now).arg(m_arguments.isHomework() ? "true" : "false"));
    if (!study().isOfStudent()) {
        // others have nothing to save; at the end of their look they leave
        if (completeLearning || closeAfterSave)
            exit();
        return;
    }
    if (now == m_progressOld && !isForce)
        return;
    m_progressOld = now;
    if (closeAfterSave || (completeLearning && now >= 100))
        showSaving();
    study().saveLearingHistory(completeLearning);
}

void SavingAndExit::showSaving()
{
    auto view = std::make_unique<Loading>();
    view->setMessage("저장 중 입니다. 잠시만 기다려 주세요");
    m_saveLoadingPopup.setLoading(std::move(view));
    m_saveLoadingPopup.show(Popup::Owner::Application);
}

void SavingAndExit::saveComplete(bool isSuccess)
{
    Clock::instance().cancel(m_patience);
    m_saveLoadingPopup.close();
    if (!isSuccess && (m_isCloseAfterSave || progress() >= 100))
        tellFailure();
    else if (m_isCloseAfterSave)
        exit();
}

void SavingAndExit::tellFailure()
{
    if (std::exchange(m_hasToldFailure, true))
        return;
    NoticePopup::opens(Popup::Owner::Application, EnumPopupMode::WARNING_MODE, "저장에 실패했습니다.",
        "학습툴을 재실행해 주세요.", {this, [this] { exit(); }});
}

void SavingAndExit::closeApplication(bool immediately)
{
    if (m_isCloseAfterSave || m_leavesSince)
        return;
    if (immediately) {
        leave();
        return;
    }
    if (std::exchange(m_isAsking, true))
        return;
    if (Const::isCheckUpEnd) {
        EffectPlayer::instance().play(DefaultEffectEnum::WRONG_NOTICE);
        NoticePopup::opens(Popup::Owner::Application, EnumPopupMode::WARNING_MODE, "학습단어를 선택해주세요.", {},
            {this, [this] { m_isAsking = false; }});
        return;
    }
    m_pages.setLearnerAsked(true);
    InfomationPopup::asks(Popup::Owner::Application, "종료", "학습을 종료하시겠습니까?",
        {this, [this](bool isConfirmed) { informationCloseAppListener(isConfirmed); }});
}

void SavingAndExit::informationCloseAppListener(bool isConfirmed)
{
    m_isAsking = false;
    if (isConfirmed)
        leave();
    else
        m_pages.setLearnerAsked(false);
}

void SavingAndExit::leave()
{
    Q_EMIT closeConfirmed();
    if (!m_hasBegun) {
        exit();
        return;
    }
    m_pages.endStudy();
    const bool isWorthSaving = m_arguments.isHomework() ? study().progressRate() > 0 : progress() >= LeastSelfStudy;
    if (!isWorthSaving) {
        exit();
        return;
    }
    m_patience = Clock::instance().later(PatienceMs, this, [this] { tellFailure(); });
    saveHistory(progress() >= 100 || !m_arguments.isHomework(), true, true);
}

/// Recordings that are still being sent hold it up, but not for ever.
void SavingAndExit::exit()
{
    const qint64 now = Clock::instance().milliseconds();
    if (!m_leavesSince)
        m_leavesSince = now;
    if (RecordingRequests::isAnyUnderWay() && now - *m_leavesSince < PatienceMs) {
        if (!m_saveLoadingPopup.isOpen())
            showSaving();
        Clock::instance().later(RecordingsMs, this, [this] { exit(); });
        return;
    }
    LocalDirectoryFileManager().deleteAllTemporaryFiles();
    Q_EMIT exitWanted();
}
