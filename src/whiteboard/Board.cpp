/*
 * Translates commands into a mode of the board and calls on its digital board: opening and closing
 * go through setMode(), while drawing, colour and tool commands are passed straight on. A command
 * without a counterpart here, or with no value at all, changes nothing.
 */
#include "whiteboard/Board.h"

using enum SPGCommandEnums;

void Board::runCommand(const SPGCommand &command)
{
    switch (command.commandEnums.value_or(None)) {
    case StartPaintBoard:
        return setMode(Mode::Paint);
    case StartWhiteBoard:
        return setMode(Mode::White);
    case Exit:
        return setMode(Mode::None);
    case Clear:
        return m_digitalBoard.drawClear();
    case Undo:
        return m_digitalBoard.drawUndo();
    case Redo:
        return m_digitalBoard.drawRedo();
    case Color:
        // fromRgb() ignores the alpha part, so the colour is opaque.
        return m_digitalBoard.setColor(QColor::fromRgb(command.data.toUInt()));
    case Thickness:
        return m_digitalBoard.setThickness(command.data.toInt());
    case Typing:
        return m_digitalBoard.setDrawingType(DrawingTypeEnum::Typing);
    case Curve:
        return m_digitalBoard.setDrawingType(DrawingTypeEnum::Curve);
    case Line:
        return m_digitalBoard.setDrawingType(DrawingTypeEnum::Line);
    case Polygon:
        return m_digitalBoard.setDrawingType(DrawingTypeEnum::Polygon);
    case Ellipse:
        return m_digitalBoard.setDrawingType(DrawingTypeEnum::Ellipse);
    case Rect:
        return m_digitalBoard.setDrawingType(DrawingTypeEnum::Rectangle);
    case RoundRect:
        return m_digitalBoard.setDrawingType(DrawingTypeEnum::RoundRect);
    default:
        break;
    }
}

void Board::setMode(Mode mode)
{
    m_mode = mode;
    Q_EMIT modeChanged();
    // Also when the mode stays the same, so opening the board again empties it.
    m_digitalBoard.drawClear();
}
