#include "controls/TypingInput.h"

#include "controls/FittingSize.h"
#include "controls/Look.h"
#include "controls/Machine.h"
#include "controls/TypingBlanks.h"
#include "controls/TypingTextAreaLogic.h"

#include <QAbstractTextDocumentLayout>
#include <QFontMetricsF>
#include <QQuickTextDocument>
#include <QScopedValueRollback>
#include <QTextBlock>
#include <QTextCursor>
#include <QTextDocument>

namespace
{

constexpr int BlankSpacing = 2;

/// The room that an answer takes whatever has been typed of it: blanks and letters differ in width.
class LetterWidths
{
public:
    explicit LetterWidths(QFont font)
        : m_metrics(font)
    {
        font.setBold(true);
        m_blank = QFontMetricsF(font).horizontalAdvance(TypingBlanks::Mark) + BlankSpacing;
    }
    double of(QChar letter, bool isBlank) const
    {
        const double width = m_metrics.horizontalAdvance(letter);
        return isBlank ? std::max(width, m_blank) : width;
    }
    /// A wrong letter may be wider than the right one.
    double reserve() const { return m_metrics.horizontalAdvance('W') - m_metrics.horizontalAdvance('n'); }

private:
    const QFontMetricsF m_metrics;
    double m_blank;
};

/// Nobody reads yellow on paper, so it lies behind the letter. The grey of the copy is meant to be faint.
bool isGround(const QColor &color)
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
    // soft keyboards are to send each letter as it is typed, and none of their own; many compose all but what is secret
    textArea.setProperty("inputMethodHints",
        QVariant::fromValue<Qt::InputMethodHints>(
            Qt::ImhSensitiveData | Qt::ImhNoPredictiveText | Qt::ImhNoAutoUppercase | Qt::ImhPreferLatin));
    // a finger that slides as it touches would select, and the next letter replace it all
    textArea.setProperty("selectByMouse", Machine::hasPointer());
    textArea.installEventFilter(this);
    connect(&textArea, &QQuickItem::widthChanged, this, &TypingInput::showAgain);
    connect(&textArea, SIGNAL(fontChanged(QFont)), this, SLOT(showAgain()));
    connect(&textArea, SIGNAL(cursorPositionChanged()), this, SLOT(placeCursor()));
}

int TypingInput::sizeOnOneLine(const QString &answer, const QFont &font, double width)
{
    return fittingSize(font, [&](const QFont &smaller) {
        const LetterWidths widths(smaller);
        double line = widths.reserve();
        for (const QChar letter : answer)
            line += widths.of(letter, true);
        return line <= width;
    });
}

void TypingInput::show(const QString &text, int cursor)
{
    const QScopedValueRollback isWriting(m_isWriting, true);
    const QSet<int> breaks = lineBreaks();
    QTextCursor writer(&document());
    writer.beginEditBlock();
    writer.select(QTextCursor::Document);
    writer.removeSelectedText();
    for (int i = 0; i < text.size(); ++i) {
        QTextCharFormat format;
        const QColor color = m_logic.colorAt(i);
        format.setForeground(isGround(color) ? Look::ink() : color);
        if (isGround(color))
            format.setBackground(color);
        // blanks stand apart, so that they can be counted
        if (text.at(i) == TypingBlanks::Mark) {
            format.setFontWeight(QFont::Bold);
            format.setFontLetterSpacingType(QFont::AbsoluteSpacing);
            format.setFontLetterSpacing(BlankSpacing);
        }
        QChar shown = text.at(i);
        // also a blank that fills itself in, but no wrong letter
        if (breaks.contains(i) && (shown == ' ' || shown == TypingBlanks::Mark))
            shown = QChar::LineSeparator;
        else if (shown == '\r') // would merge with its line feed and shift all positions
            shown = ' ';
        writer.insertText(shown, format);
    }
    writer.endEditBlock();
    m_textArea.setProperty("cursorPosition", cursor);
}

void TypingInput::showAgain()
{
    show(m_logic.text(), m_logic.cursor());
}

void TypingInput::placeCursor()
{
    if (m_isWriting || selection().length > 0)
        return;
    if (const int place = m_logic.placeFor(cursor()); place != cursor())
        m_textArea.setProperty("cursorPosition", place);
}

/// The spaces at which lines end whatever has been typed: a word must not jump to another line under the learner's
/// hands.
QSet<int> TypingInput::lineBreaks() const
{
    const LetterWidths widths(m_textArea.property("font").value<QFont>());
    const double room = m_textArea.width() - widths.reserve();
    const QString &answer = m_logic.originalText();
    QSet<int> breaks;
    int space = -1;
    double line = 0;
    double word = 0;
    for (int i = 0; i < answer.size(); ++i) {
        const double width = widths.of(answer.at(i), m_logic.isBlank(i));
        line += width;
        word += width;
        if (answer.at(i) == '\n') {
            line = 0;
            space = -1;
        } else if (answer.at(i) == ' ') {
            space = i;
            word = 0;
        } else if (line > room && space >= 0) {
            breaks.insert(space);
            line = word;
            space = -1;
        }
    }
    return breaks;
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
        return static_cast<QSinglePointEvent &>(*event).button() == Qt::MiddleButton;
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
    const int place = m_logic.placeFor(cursor());
    return place == m_logic.text().size() ? m_logic.cursor() : place;
}

QTextDocument &TypingInput::document() const
{
    return *m_textArea.property("textDocument").value<QQuickTextDocument *>()->textDocument();
}
