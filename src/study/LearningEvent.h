#pragma once

#include "content/StudyMenuCodeEnum.h"
#include "content/StudyStepCodeEnum.h"
#include "foundation/Event.h"

#include <optional>

/// What a page tells the shell about its step.
class LearningEvent : public Event
{
public:
    static inline const EventType<LearningEvent> STUDY_END{QStringLiteral("endStudy")};
    static inline const EventType<LearningEvent> STUDY_PROGRESS{QStringLiteral("progressStudy")};
    static inline const EventType<LearningEvent> STUDY_UPDATE_PROGRESS{QStringLiteral("progressUpdateStudy")};
    static inline const EventType<LearningEvent> MENU_CHANGE{QStringLiteral("listeningMenuFlowChange")};
    static inline const EventType<LearningEvent> GRAMMAR_MENU_CHANGE{QStringLiteral("grammrMenuFlowChange")};
    static inline const EventType<LearningEvent> GRAMMAR_MENU_ADD_VIEW{QStringLiteral("grammarMenuAddView")};
    static inline const EventType<LearningEvent> PRINT{QStringLiteral("Print")};
    static inline const EventType<LearningEvent> TOP_MENU{QStringLiteral("topMenuEableControl")};

    LearningEvent(const EventType<LearningEvent> &type, StudyStepCodeEnum stepCode,
        std::optional<StudyMenuCodeEnum> menuCode, int progressRate = 0)
        : Event(type.text)
        , stepCode(stepCode)
        , menuCode(menuCode)
        , progressRate(progressRate)
    {
    }

    const StudyStepCodeEnum stepCode;
    const std::optional<StudyMenuCodeEnum> menuCode; ///< none when the contents names a menu that is not known
    const int progressRate; ///< of the step, in whole percent
};

/// Given to a page that the shell ends.
struct EndStudyEvent {
    bool cancel = false;
};
