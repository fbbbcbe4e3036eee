#include "pages/film/FlashMediaPage.h"

#include "foundation/Const.h"
#include "media/DefaultEffectEnum.h"
#include "media/EffectPlayer.h"

namespace film
{

namespace
{

const QString Direction = QStringLiteral("flash_media.mp3");
constexpr int RetryMs = 10'000;
constexpr int MostRetries = 10;
constexpr int Points = 10; ///< which the step's maximum of none keeps from the learning points

} // namespace

FlashMediaPage::FlashMediaPage()
{
    m_player.listen(CustomVideoPlayer::CURRENT_PLAY, this, [this](CustomEvent &) { m_hasBegun = true; });
    m_player.listen(CustomVideoPlayer::END, this, [this](CustomEvent &) {
        count();
        Q_EMIT ended();
    });
}

void FlashMediaPage::setLearningStepHistory(std::shared_ptr<LearningStepHistory> history)
{
    StudyPageGroup::setLearningStepHistory(history);
    history->setQuestions(1, 0);
}

std::optional<SPGInformation> FlashMediaPage::information() const
{
    return SPGInformation{.mainText = "동영상 강의를 시작합니다.\n",
        .subText = Const::isMiddle() ? "영상을 보면서 즐겁게 학습해 보세요" : "영상을 보면서 즐겁게 학습해 보세요.",
        .soundUrl = directionPath(Direction)};
}

StudyPageGroup::DownloadJobs FlashMediaPage::downloadImagesInfo() const
{
    return filesOfPage({Direction});
}

void FlashMediaPage::startStudy(int)
{
    m_hasBegun = false;
    m_retries = 0;
    open();
    m_waiting.next();
    m_waiting.every(RetryMs, [this] { retry(); });
}

void FlashMediaPage::endStudy(EndStudyEvent &)
{
    m_waiting.next();
    m_player.stop();
    if (m_isFullScreen)
        toggleFullScreen();
}

void FlashMediaPage::open()
{
    m_player.open(studyStepEntity()->contentsEntity->streamURL);
}

void FlashMediaPage::retry()
{
    if (!m_hasBegun)
        open();
    if (m_hasBegun || ++m_retries == MostRetries)
        m_waiting.next();
}

/// A picture that calls itself a film ends, too, but never begins.
void FlashMediaPage::count()
{
    if (isFinished() || !m_hasBegun)
        return;
    learningStepHistory()->addUserAnswer("1",
        learningStepHistory()->createUserAnswer(
            {.points = Points, .retryPoints = Points, .userId = userId(), .detailSave = false}));
    learningStepHistory()->updateLastQuestId("0");
    invokeProcess();
    Q_EMIT finished();
}

void FlashMediaPage::toggleFullScreen()
{
    m_isFullScreen = !m_isFullScreen;
    Q_EMIT fullScreenChanged();
}

void FlashMediaPage::endClicked()
{
    click();
    SPGCommand command(SPGCommandEnums::CloseApp);
    invokeCommand(command);
}

} // namespace film
