#pragma once

#include "content/StudyMenuCodeEnum.h"
#include "content/StudyStepCodeEnum.h"
#include "foundation/Event.h"

#include <optional>

/// A row of the study tree or a button of the top menu was chosen. Whoever refuses the choice prevents the default.
class MenuClickEvent : public Event
{
public:
    static inline const EventType<MenuClickEvent> MENU_CLICK{QStringLiteral("MenuClick")};

    explicit MenuClickEvent(QString menuKey, std::optional<StudyMenuCodeEnum> menuCode = {},
        std::optional<StudyStepCodeEnum> stepCode = {}, bool selected = true)
        : Event(MENU_CLICK.text, false, true)
        , menuKey(std::move(menuKey))
        , menuCode(menuCode)
        , stepCode(stepCode)
        , selected(selected)
    {
    }

    const QString menuKey; ///< the text of the menu code, or the key of the button
    const std::optional<StudyMenuCodeEnum> menuCode; ///< none for buttons
    const std::optional<StudyStepCodeEnum> stepCode; ///< none for groups and buttons
    const bool selected; ///< of a button that stays pressed
};
