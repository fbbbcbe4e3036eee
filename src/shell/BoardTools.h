#pragma once

#include "panels/TopMainMenu.h"
#include "shell/PageLife.h"
#include "whiteboard/WhiteBoardMenu.h"

/// The whiteboard around the page: while it is open, its tool bar stands in the top menu's place and steers the board
/// that the page has.
class BoardTools : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the application has one")
    Q_PROPERTY(bool isOpen READ isOpen NOTIFY openChanged FINAL)
    Q_PROPERTY(WhiteBoardMenu *menu READ menu CONSTANT FINAL)

public:
    explicit BoardTools(PageLife &pages);

    bool isOpen() const { return m_isOpen; }
    WhiteBoardMenu *menu() { return &m_menu; }
    /// Only on a page with a board, and not for students.
    void open();
    void close();

Q_SIGNALS:
    void openChanged();

private:
    PageLife &m_pages;
    WhiteBoardMenu m_menu;
    bool m_isOpen = false;
};
