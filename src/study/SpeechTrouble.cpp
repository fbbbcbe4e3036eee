/*
 * Marks the step as skipped before the notice opens, so the mark already stands while the learner
 * reads; the follow-up call is handed over with the turn's owner.
 */
#include "study/SpeechTrouble.h"

#include "controls/Look.h"
#include "popups/NoticePopup.h"

void passOverStep(LearningStepHistory &history, Turn &turn, Clock::Call then)
{
    history.studySkip = "T";
    const QString text =
        Look::text("목소리를 녹음하거나 알아들을 수 없어서 이 학습을 건너뜁니다.\n마이크를 확인해 주세요.",
            "Your voice can’t be recorded or understood, so this step is passed over.\n"
            "Please check your microphone.");
    NoticePopup::opens(
        Popup::Owner::LearningArea, EnumPopupMode::MODAL_CONFIRM_MODE, text, {}, {turn.owner(), std::move(then)});
}
