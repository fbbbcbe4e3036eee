/*
 * Turns choices on the tool bar into commands and keeps at most one picker open, in a window they
 * share. A chosen colour or thickness closes the picker and is told with its value, while a chosen
 * tool also ends typing. A start is told first and then followed by colour, thickness and the tool
 * or typing, so the receiver matches what is shown here.
 */
#include "whiteboard/WhiteBoardMenu.h"

using enum SPGCommandEnums;

namespace
{

constexpr int PickerGap = 6;

} // namespace

WhiteBoardMenu::WhiteBoardMenu()
    : m_colors("color_bg",
        {{"color_darkred", Color, 0x9C2A21}, {"color_red", Color, 0xE5392C}, {"color_orange", Color, 0xFFC000},
            {"color_yellow", Color, 0xFFE14D}, {"color_lightgreen", Color, 0x8BD05A}, {"color_green", Color, 0x1E9457},
            {"color_blue", Color, 0x2F7DE1}, {"color_navy", Color, 0x1D3C86}, {"color_purple", Color, 0x8A4FC7},
            {"color_black", Color, 0x1B1B1B}},
        2)
    , m_thicknesses("pen_bg",
          {{"btn_line1", Thickness, 1}, {"btn_line3", Thickness, 3}, {"btn_line5", Thickness, 5},
              {"btn_line7", Thickness, 7}, {"btn_line9", Thickness, 9}},
          2)
    , m_tools("pen_bg",
          {{"btn_curve", Curve}, {"btn_line", Line}, {"btn_rect", Rect}, {"btn_roundrect", RoundRect},
              {"btn_polygon", Polygon}, {"btn_ellipse", Ellipse}},
          0)
{
    m_window.verticalPosition = LayerWindowPosition::BOTTOM;
    m_window.verticalGap = PickerGap;
    for (BoardPicker *picker : {&m_colors, &m_thicknesses}) {
        connect(picker, &BoardPicker::chosen, this, [this, picker] {
            clearPopup();
            tellChoice(*picker);
        });
    }
    connect(&m_tools, &BoardPicker::chosen, this, &WhiteBoardMenu::useTool);
}

void WhiteBoardMenu::start(bool isPaintBoard)
{
    m_isPaintBoard = isPaintBoard;
    act(isPaintBoard ? StartPaintBoard : StartWhiteBoard);
    tellChoice(m_colors);
    tellChoice(m_thicknesses);
    // Typing outlasts a new start if it was on before.
    use(m_isTyping);
}

void WhiteBoardMenu::toggle(BoardPicker *picker, const QRectF &button)
{
    // Asked before clearPopup forgets the open picker, or a second press would open it again
    // instead of closing it.
    const bool isOpen = picker == m_openPicker;
    clearPopup();
    if (!isOpen) {
        m_openPicker = picker;
        m_window.setPanel(picker, Popup::viewIn("whiteboard", "BoardPickerView"));
        m_window.openBeside(button);
        Q_EMIT changed();
    } else if (picker == &m_tools) {
        // A second press on the tools button takes up the current tool again, which also ends
        // typing.
        useTool();
    }
}

void WhiteBoardMenu::clearPopup()
{
    m_window.close();
    m_openPicker = nullptr;
    Q_EMIT changed();
}

void WhiteBoardMenu::act(SPGCommandEnums command)
{
    clearPopup();
    Q_EMIT commanded(command);
}

void WhiteBoardMenu::use(bool isTyping)
{
    m_isTyping = isTyping;
    act(isTyping ? Typing : m_tools.current().command);
}

void WhiteBoardMenu::tellChoice(const BoardPicker &picker)
{
    Q_EMIT commanded(picker.current().command, picker.current().data);
}
