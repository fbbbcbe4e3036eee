#pragma once

#include "foundation/Enums.h"
#include "foundation/Event.h"

/// What the shell and the current page ask of each other. The texts also name the messages of the whiteboard's bar.
enum class SPGCommandEnums {
    ChangeFontSize, ///< to the page, with the size
    StudyPause, ///< to the page: true pauses, false resumes. StudyClock does that for all; no new page needs it
    SearchWord, ///< from the page, with the word: opens the dictionary
    ChangeBodyAreaScale, ///< to the page, with the factor by which its body grows in both directions
    CompleteAnimation, ///< from the page: shows the completion splash
    DownloadJobCount, ///< from the page: the reply is the number of jobs still queued
    CloseApp, ///< from the page: asks whether to quit
    EndClick, ///< to the page: the learner is being asked whether to quit
    NotEnd, ///< to the page: he stays
    CloseAppForVespinError,
    ScriptNext, ///< to the page: starts over with the study unit's current script
    StartPaintBoard,
    StartWhiteBoard,
    Exit,
    Clear,
    BoardColor,
    BoardLine,
    BoardTool,
    Undo,
    Redo,
    Typing,
    Curve,
    Thickness,
    Line,
    Polygon,
    Ellipse,
    RoundRect,
    Rect,
    Color,
    None,
};
template <> struct EnumTexts<SPGCommandEnums> {
    using enum SPGCommandEnums;
    static constexpr EnumText<SPGCommandEnums> all[]{{ChangeFontSize, u"CHANGE_FONT_SIZE"},
        {StudyPause, u"STUDY_PAUSE"}, {SearchWord, u"SEARCH_WORD"}, {ChangeBodyAreaScale, u"ChangeBodyAreaScale"},
        {CompleteAnimation, u"CompleteAnimation"}, {DownloadJobCount, u"DownloadJobCount"}, {CloseApp, u"CLOSE_APP"},
        {EndClick, u"END_CLICK"}, {NotEnd, u"NOT_END"}, {CloseAppForVespinError, u"CLOSE_APP_VESPINERROR"},
        {ScriptNext, u"ScriptNext"}, {StartPaintBoard, u"StartPaintBoard"}, {StartWhiteBoard, u"StartWhiteBoard"},
        {Exit, u"Exit"}, {Clear, u"Clear"}, {BoardColor, u"BoardColor"}, {BoardLine, u"BoardLine"},
        {BoardTool, u"BoardTool"}, {Undo, u"Undo"}, {Redo, u"Redo"}, {Typing, u"Typing"}, {Curve, u"Curve"},
        {Thickness, u"Thickness"}, {Line, u"Line"}, {Polygon, u"Polygon"}, {Ellipse, u"Ellipse"},
        {RoundRect, u"RoundRect"}, {Rect, u"Rect"}, {Color, u"Color"}, {None, u"None"}};
};

/// One command with its data. Whoever receives it may leave a reply, which the sender finds when the call returns.
class SPGCommand
{
public:
    explicit SPGCommand(std::optional<SPGCommandEnums> command, QVariant data = {})
        : commandEnums(command)
        , data(std::move(data))
    {
    }

    int downloadJobCount() const { return commandEnums == SPGCommandEnums::DownloadJobCount ? receiveData.toInt() : 0; }

    const std::optional<SPGCommandEnums> commandEnums; ///< none for a text that names no command
    const QVariant data;
    QVariant receiveData;
};

/// Carries a page's command to the shell.
class SPGCommandEvent : public Event
{
public:
    static inline const EventType<SPGCommandEvent> SPGCommands{QStringLiteral("SPGCommand")};

    explicit SPGCommandEvent(SPGCommand &command)
        : Event(SPGCommands.text)
        , command(command)
    {
    }

    SPGCommand &command;
};
