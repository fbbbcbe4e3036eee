#pragma once

#include "foundation/Const.h"
#include "globals/MessageManager.h"
#include "pages/quiz/QuizTypeEnums.h"
#include "study/StepTypePopup.h"

namespace quiz
{

/// Is the quiz played or taken as a test?
class SelectedGameTypePopup : public StepTypePopup
{
    Q_OBJECT

public:
    SelectedGameTypePopup()
        : StepTypePopup(message("QuizTypeTitle"), message("QuizTypeDesc"),
            {{"btnGameType", value(QuizTypeEnums::GameType), {}, "btn_gamemode"},
                {"btnQuizType", value(QuizTypeEnums::TestType), {}, "btn_testmode"}})
    {
    }

private:
    static QString message(const QString &key)
    {
        return MessageManager::instance().getMessage("QUIZ", key, Const::levelCode());
    }
};

} // namespace quiz
