#include "shell/QuizGate.h"

#include "popups/NoticePopup.h"
#include "records/LearningManager.h"

namespace
{

constexpr int LookMs = 500;
constexpr int PatienceMs = 30'000;
constexpr int FullCount = 10;

} // namespace

QuizGate::QuizGate()
{
    m_popup.setLoading(std::make_unique<ProgressLoading>());
}

void QuizGate::checkForloadQuiz(std::function<void()> load)
{
    m_load = std::move(load);
    if (!m_waitsSince)
        look();
}

void QuizGate::look()
{
    const LearningManager &study = *LearningManager::current();
    if (!study.isOfStudent() || !study.currentUserStudyInfo()->userStudyRawid.isEmpty()) {
        stop();
        std::exchange(m_load, {})();
        return;
    }
    const qint64 now = Clock::instance().milliseconds();
    LoadingComponent &loading = *m_popup.loading();
    if (!m_waitsSince) {
        m_waitsSince = now;
        loading.setMessage("저장중입니다.");
        loading.setTotalCount(FullCount);
        loading.setReceiveCount(0);
        m_popup.show(Popup::Owner::Application);
        Q_EMIT saveWanted();
    } else if (now - *m_waitsSince >= PatienceMs) {
        giveUp();
        return;
    } else if (loading.receiveCount() < FullCount - 1) {
        loading.setReceiveCount(loading.receiveCount() + 1);
    }
    m_timer = Clock::instance().later(LookMs, this, [this] { look(); });
}

void QuizGate::saveCompleted(bool isSuccess)
{
    if (!isSuccess && m_waitsSince)
        giveUp();
}

void QuizGate::stop()
{
    m_waitsSince.reset();
    Clock::instance().cancel(m_timer);
    m_popup.close(true);
}

/// The learner stays where he is and may try again.
void QuizGate::giveUp()
{
    stop();
    NoticePopup::opens(Popup::Owner::LearningArea, EnumPopupMode::WARNING_MODE, "저장에 실패했습니다.");
}
