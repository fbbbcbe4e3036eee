#include "controls/TypingInput.h"

#include "controls/Look.h"
#include "controls/Machine.h"
#include "controls/TypingBlanks.h"
#include "controls/TypingTextAreaLogic.h"

#include <QAbstractTextDocumentLayout>
#include <QQuickTextDocument>
#include <QScopedValueRollback>
#include <QTextBlock>
#include <QTextCursor>
#include <QTextDocument>

namespace
{

/// Nobody reads yellow on paper. The grey of the copy is meant to be faint.
bool needsDarkGround(const QColor &color)
{
    return qGray(color.rgb()) > 192;
}

bool isPlacing(int key)
{
    switch (key) {
    case Qt::Key_Left:
    case Qt::Key_Right:
    case Qt::Key_Up:
    case Qt::Key_Down:
    case Qt::Key_Home:
    case Qt::Key_End:
        return true;
    default:
        return false;
    }
}

} // namespace

TypingInput::TypingInput(TypingTextAreaLogic &logic, QQuickItem &textArea)
    : m_logic(logic)
    , m_textArea(textArea)
{
    document().setUndoRedoEnabled(false);
    // soft keyboards are to send each letter as it is typed, and none of their own
    textArea.setProperty("inputMethodHints",
        QVariant::fromValue<Qt::InputMethodHints>(
            Qt::ImhNoPredictiveText | Qt::ImhNoAutoUppercase | Qt::ImhPreferLatin));
    // a finger that slides as it touches would select, and the next letter replace it all
    textArea.setProperty("selectByMouse", Machine::hasPointer());
    textArea.installEventFilter(this);
}

void TypingInput::show(const QString &text, int cursor)
{
    const QScopedValueRollback isWriting(m_isWriting, true);
    QTextCursor writer(&document());
    writer.beginEditBlock();
    writer.select(QTextCursor::Document);
    writer.removeSelectedText();
    for (int i = 0; i < text.size(); ++i) {
        QTextCharFormat format;
        const QColor color = m_logic.colorAt(i);
        format.setForeground(color);
        if (needsDarkGround(color))
            format.setBackground(Look::slate());
        // blanks stand apart, so that they can be counted
        if (text.at(i) == TypingBlanks::Mark) {
            format.setFontWeight(QFont::Bold);
            format.setFontLetterSpacingType(QFont::AbsoluteSpacing);
            format.setFontLetterSpacing(2);
        }
        // a carriage return would merge with its line feed and shift all positions
        writer.insertText(text.at(i) == '\r' ? QString(' ') : QString(text.at(i)), format);
    }
    writer.endEditBlock();
    m_textArea.setProperty("cursorPosition", cursor);
}

QPointF TypingInput::lastCharPoint() const
{
    const QTextBlock block = document().lastBlock();
    const QPointF corner = document().documentLayout()->blockBoundingRect(block).topLeft();
    const QTextLayout &layout = *block.layout();
    if (layout.lineCount() == 0)
        return corner;
    const QTextLine line = layout.lineAt(layout.lineCount() - 1);
    return corner + line.position() + QPointF(10 * (line.textLength() + 1), 0);
}

bool TypingInput::eventFilter(QObject *, QEvent *event)
{
    switch (event->type()) {
    case QEvent::KeyPress:
        return press(static_cast<QKeyEvent &>(*event));
    case QEvent::KeyRelease:
        return release(static_cast<QKeyEvent &>(*event));
    case QEvent::InputMethod:
        // some input methods commit once more what they hold when the cursor moves, and it moves by their commits
        if (m_isWriting)
            return true;
        compose(static_cast<QInputMethodEvent &>(*event));
        return false;
    case QEvent::MouseButtonPress:
    case QEvent::MouseButtonRelease:
        // would paste on some desktops
        return static_cast<QMouseEvent &>(*event).button() == Qt::MiddleButton;
    default:
        return false;
    }
}

bool TypingInput::press(QKeyEvent &event)
{
    m_lastKey = event.key();
    if (event.modifiers() & Qt::ControlModifier)
        return true;
    if (isPlacing(event.key()))
        return false;
    if (event.key() == Qt::Key_Backspace)
        erase(-1);
    else if (event.key() == Qt::Key_Delete)
        erase(1);
    else if (event.key() == Qt::Key_Return || event.key() == Qt::Key_Enter)
        m_logic.edit(place(), 0, "\n");
    else if (!event.text().isEmpty() && event.text().front().isPrint())
        type(event.text());
    else
        event.ignore();
    return true;
}

bool TypingInput::release(const QKeyEvent &event)
{
    const bool withControl = event.modifiers() & Qt::ControlModifier;
    if (event.isAutoRepeat())
        return withControl;
    // one press of Enter asks once, whatever else is released after it
    const int last = std::exchange(m_lastKey, 0);
    m_logic.releaseKey(last == Qt::Key_Return || last == Qt::Key_Enter, withControl);
    return withControl;
}

/// The text area shows what is being composed; what is committed goes to the rules.
void TypingInput::compose(QInputMethodEvent &event)
{
    const int replaced = place() + event.replacementStart();
    for (int i = replaced + event.replacementLength() - 1; i >= qMax(0, replaced); --i)
        m_logic.edit(i, 1, {});
    const QString committed = event.commitString();
    event.setCommitString({});
    if (committed.isEmpty())
        return;
    type(committed);
    m_logic.releaseKey(false, false);
}

void TypingInput::type(const QString &characters)
{
    for (const QChar character : characters) {
        const Selection selected = selection();
        if (selected.length > 0)
            m_logic.edit(selected.start, selected.length, character);
        else
            m_logic.edit(place(), 0, character);
    }
}

void TypingInput::erase(int step)
{
    Selection selected = selection();
    if (selected.length == 0)
        selected = {step < 0 ? place() - 1 : cursor(), 1};
    if (selected.start >= 0 && selected.start < m_logic.text().size())
        m_logic.edit(selected.start, selected.length, {});
}

TypingInput::Selection TypingInput::selection() const
{
    const int start = m_textArea.property("selectionStart").toInt();
    return {start, m_textArea.property("selectionEnd").toInt() - start};
}

int TypingInput::cursor() const
{
    return m_textArea.property("cursorPosition").toInt();
}

int TypingInput::place() const
{
    return cursor() == m_logic.text().size() ? m_logic.cursor() : cursor();
}

QTextDocument &TypingInput::document() const
{
    return *m_textArea.property("textDocument").value<QQuickTextDocument *>()->textDocument();
}
