#include "popups/InfomationPopup.h"
#include "popups/Shown.h"

#include <gtest/gtest.h>

TEST(InfomationPopup, AnswersWithTheButtonThatWasPressed)
{
    Shown shown;
    QVariantList answers;
    for (const char *button : {"btnOk", "btnCancel"}) {
        InfomationPopup::asks(Popup::Owner::Application, "종료", "학습을 종료하시겠습니까?",
            {&shown.root(), [&](bool isConfirmed) { answers.append(isConfirmed); }});
        shown.pressIn(button);
    }
    EXPECT_EQ(answers, QVariantList({true, false}));
}

TEST(InfomationPopup, AlwaysKeepsAButton)
{
    using enum EnumPopupMode;
    struct Case {
        EnumPopupMode mode;
        bool ok, cancel;
        QString buttons;
    };
    for (const auto &[mode, ok, cancel, buttons] : {
             Case{MODAL_CONFIRM_MODE, true, true, "ok cancel"},
             Case{MODAL_CONFIRM_MODE, true, false, "ok"},
             Case{MODAL_CONFIRM_MODE, false, true, "cancel"},
             Case{MODAL_CONFIRM_MODE, false, false, "ok cancel"},
             Case{MODAL_INFOMATION_MODE, true, true, "ok"},
             Case{MODAL_INFOMATION_MODE, false, true, "ok"},
             Case{MODAL_INFOMATION_MODE, true, false, "ok"},
         }) {
        InfomationPopup question;
        question.popupMode = mode;
        question.setOkBtnVisible(ok);
        question.setCancelBtnVisible(cancel);
        QStringList shown;
        if (question.hasOk())
            shown += "ok";
        if (question.hasCancel())
            shown += "cancel";
        EXPECT_EQ(shown.join(' '), buttons);
    }
}
