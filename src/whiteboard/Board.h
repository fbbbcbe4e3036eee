#pragma once

#include "study/SPGCommand.h"
#include "whiteboard/DigitalBoard.h"

/// The whiteboard of a study page, on which a tutor draws and types over it, or on white. A page with one owns it,
/// hands it every command that it gets, and has a BoardView over what can be drawn on.
class Board : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("belongs to its page")
    Q_PROPERTY(bool isShown READ isShown NOTIFY modeChanged FINAL)
    /// The page can be seen and pressed through it.
    Q_PROPERTY(bool isPaintBoard READ isPaintBoard NOTIFY modeChanged FINAL)
    Q_PROPERTY(DigitalBoard *digitalBoard READ digitalBoard CONSTANT FINAL)

public:
    using QObject::QObject;

    /// Opens, closes and steers the board. All other commands are none of its business.
    void runCommand(const SPGCommand &command);
    /// For a page that shows something new.
    void drawClear() { m_digitalBoard.drawClear(); }

    bool isShown() const { return m_mode != Mode::None; }
    bool isPaintBoard() const { return m_mode == Mode::Paint; }
    DigitalBoard *digitalBoard() { return &m_digitalBoard; }

Q_SIGNALS:
    void modeChanged();

private:
    enum class Mode { None, Paint, White };
    void setMode(Mode mode);

    DigitalBoard m_digitalBoard;
    Mode m_mode = Mode::None;
};
