#pragma once

#include <QObject>
#include <QPointF>
#include <QSet>

class QFont;
class QInputMethodEvent;
class QKeyEvent;
class QQuickItem;
class QTextDocument;
class TypingTextAreaLogic;

/// Stands between a typing area and the text area that shows it: the text area draws, places the cursor and selects,
/// but never changes its text by itself. Keys and compositions go to the rules, one character after the other.
class TypingInput : public QObject
{
    Q_OBJECT

public:
    TypingInput(TypingTextAreaLogic &logic, QQuickItem &textArea);

    /// See TypingTextAreaLogic.
    static int sizeOnOneLine(const QString &answer, const QFont &font, double width);

    QQuickItem &textArea() const { return m_textArea; }
    void show(const QString &text, int cursor);
    QPointF lastCharPoint() const;

protected:
    bool eventFilter(QObject *, QEvent *event) override;

private Q_SLOTS:
    void showAgain();
    void placeCursor();

private:
    struct Selection {
        int start;
        int length;
    };
    /// True when the text area is to hear nothing of the key. What stays unaccepted goes on to the page.
    bool press(QKeyEvent &event);
    bool release(const QKeyEvent &event);
    void compose(QInputMethodEvent &event);
    void type(const QString &characters);
    void erase(int step);
    Selection selection() const;
    int cursor() const;
    /// Where the next character goes, and Backspace starts. Who only touched the area behind its text, or what is still
    /// grey, goes on where he was.
    int place() const;
    QSet<int> lineBreaks() const;
    QTextDocument &document() const;

    TypingTextAreaLogic &m_logic;
    QQuickItem &m_textArea;
    int m_lastKey = 0;
    bool m_isWriting = false;
};
