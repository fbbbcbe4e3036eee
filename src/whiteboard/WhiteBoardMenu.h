#pragma once

#include "popups/LayerWindow.h"
#include "whiteboard/BoardPicker.h"

/// The tool bar of the board. It shows what was last chosen on it and tells each choice as a command; it never hears
/// from the board.
class WhiteBoardMenu : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the application has one")
    Q_PROPERTY(bool isPaintBoard READ isPaintBoard NOTIFY changed FINAL)
    /// Texts are typed, and the chosen tool rests.
    Q_PROPERTY(bool isTyping READ isTyping NOTIFY changed FINAL)
    Q_PROPERTY(BoardPicker *colors READ colors CONSTANT FINAL)
    Q_PROPERTY(BoardPicker *thicknesses READ thicknesses CONSTANT FINAL)
    Q_PROPERTY(BoardPicker *tools READ tools CONSTANT FINAL)
    Q_PROPERTY(BoardPicker *openPicker READ openPicker NOTIFY changed FINAL)

public:
    WhiteBoardMenu();

    bool isPaintBoard() const { return m_isPaintBoard; }
    bool isTyping() const { return m_isTyping; }
    BoardPicker *colors() { return &m_colors; }
    BoardPicker *thicknesses() { return &m_thicknesses; }
    BoardPicker *tools() { return &m_tools; }
    BoardPicker *openPicker() const { return m_openPicker; }

    /// An empty board, which gets all that is chosen here.
    Q_INVOKABLE void start(bool isPaintBoard);
    Q_INVOKABLE void undo() { act(SPGCommandEnums::Undo); }
    Q_INVOKABLE void redo() { act(SPGCommandEnums::Redo); }
    Q_INVOKABLE void clear() { act(SPGCommandEnums::Clear); }
    Q_INVOKABLE void exit() { act(SPGCommandEnums::Exit); }
    Q_INVOKABLE void useTyping() { use(true); }
    Q_INVOKABLE void useTool() { use(false); }
    /// Opens the picker below its button, whose place is in units of the stage, or closes it.
    Q_INVOKABLE void toggle(BoardPicker *picker, const QRectF &button);
    /// Closes the open picker.
    void clearPopup();

Q_SIGNALS:
    void changed();
    void commanded(SPGCommandEnums command, const QVariant &data = {});

private:
    void act(SPGCommandEnums command);
    void use(bool isTyping);
    void tellChoice(const BoardPicker &picker);

    BoardPicker m_colors;
    BoardPicker m_thicknesses;
    BoardPicker m_tools;
    BoardPicker *m_openPicker = nullptr;
    LayerWindow m_window; ///< after the pickers, which it leaves before they go
    bool m_isPaintBoard = true;
    bool m_isTyping = false;
};
