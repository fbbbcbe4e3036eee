#include "pages/speaking/SpeakingPage.h"

#include "downloads/ControlUtilApi.h"
#include "foundation/Const.h"
#include "globals/AppGlobalInfos.h"
#include "media/DefaultEffectEnum.h"
#include "media/EffectPlayer.h"
#include "popups/NoticePopup.h"
#include "study/SpeechTrouble.h"

namespace speaking
{

SpeakingPage::SpeakingPage()
{
    connect(&m_attempt, &Attempt::understood, this, [this] { learningStepHistory()->studySkip.clear(); });
    connect(&m_attempt, &Attempt::gaveUp, this, &SpeakingPage::passOver);
    connect(&m_attempt, &Attempt::recordingChanged, this, [this] {
        if (m_attempt.isRecording())
            newQuestion();
    });
}

void SpeakingPage::endStudy(EndStudyEvent &)
{
    m_attempt.next();
}

/// Time stands still while the learner is asked whether to quit, but he can't go on in the middle of a sentence.
void SpeakingPage::runCommand(SPGCommand &command)
{
    StudyPageGroup::runCommand(command);
    if (command.commandEnums == SPGCommandEnums::NotEnd && m_attempt.isRecording())
        sayAgain();
}

void SpeakingPage::tellFailure(const QString &text)
{
    playEffect(DefaultEffectEnum::WRONG_NOTICE);
    NoticePopup::opens(Popup::Owner::LearningArea, EnumPopupMode::MODAL_CONFIRM_MODE, text, {},
        {m_attempt.turn.owner(), [this] { sayAgain(); }});
}

int SpeakingPage::patienceFor(double length, int times)
{
    constexpr int LeastMs = 8000;
    return std::max(LeastMs, int(times * length));
}

DownloadData SpeakingPage::startCue()
{
    return ControlUtilApi::makeDownloadDataForCommonSound(
        Const::isMiddle() ? "writing_start_mid.mp3" : "followReading_start.mp3");
}

void SpeakingPage::passOver()
{
    passOverStep(*learningStepHistory(), m_attempt.turn, [this] {
        m_attempt.turn.later(0, [this] { sayAgain(); }); // when no other step is left, the learner may stay
        invokeEndStudy();
    });
}

} // namespace speaking
