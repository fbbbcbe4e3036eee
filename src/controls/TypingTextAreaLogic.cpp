#include "controls/TypingTextAreaLogic.h"

#include "controls/TypingBlanks.h"
#include "controls/TypingInput.h"

namespace
{

const QColor ShadowColor = "#BDBDBD";

} // namespace

TypingTextAreaLogic::TypingTextAreaLogic(QQuickItem *parent)
    : QQuickItem(parent)
{
    setFlag(ItemIsFocusScope);
    connect(this, &TypingTextAreaLogic::colorsChanged, this, [this] { show(); });
}

TypingTextAreaLogic::~TypingTextAreaLogic() = default;

void TypingTextAreaLogic::setOriginalText(const QString &answer)
{
    m_answer = answer;
    m_display = TypingBlanks::byRate(answer, blankUnit, m_blankRate, alwaysBlanksFirst());
    startOver();
    Q_EMIT originalTextChanged();
}

void TypingTextAreaLogic::setSpecificText(const QString &pattern)
{
    m_specificText = pattern;
    if (pattern.size() != m_answer.size())
        return;
    m_display = TypingBlanks::byPattern(pattern, blankUnit);
    startOver();
}

void TypingTextAreaLogic::setBlankRate(double percent)
{
    if (percent == m_blankRate)
        return;
    m_blankRate = percent;
    setOriginalText(m_answer);
}

void TypingTextAreaLogic::setIsShawdowTyping(bool isShadowTyping)
{
    m_isShadowTyping = isShadowTyping;
    startOver();
}

QString TypingTextAreaLogic::text() const
{
    QString text;
    for (const Letter &letter : m_letters)
        text += letter.shown;
    return text;
}

QColor TypingTextAreaLogic::colorAt(int index) const
{
    switch (m_letters.at(index).mark) {
    case Mark::Untyped:
        return ShadowColor;
    case Mark::Given:
        return m_correctColor;
    case Mark::FilledBlank:
        return m_blankColor;
    case Mark::Wrong:
        break;
    }
    return m_incorrectColor;
}

int TypingTextAreaLogic::placeFor(int cursor) const
{
    int place = cursor;
    while (m_isShadowTyping && place > 0 && m_letters.at(place - 1).mark == Mark::Untyped)
        --place;
    while (isAutoSkipSpace && place < cursor && m_letters.at(place).shown == ' ')
        ++place;
    return place;
}

int TypingTextAreaLogic::sizeOnOneLine(const QString &answer, const QFont &font, double width)
{
    return TypingInput::sizeOnOneLine(answer, font, width);
}

QPointF TypingTextAreaLogic::getTextLastCharPoint() const
{
    return m_input ? m_input->lastCharPoint() : QPointF();
}

void TypingTextAreaLogic::edit(int from, int length, const QString &typed)
{
    const bool isWhole = m_letters.size() == m_answer.size();
    if (isWhole && length <= 1 && typed.size() == 1) {
        typeAt(from, typed.front(), length == 1);
    } else if (isWhole && length == 1 && typed.isEmpty()) {
        eraseAt(from);
    } else {
        QList<Letter> edited = m_letters;
        edited.remove(from, length);
        for (qsizetype i = 0; i < typed.size(); ++i)
            edited.insert(from + i, {typed.at(i), Mark::Wrong});
        rebuild(edited, from + typed.size());
    }
    show();
}

void TypingTextAreaLogic::releaseKey(bool isEnter, bool)
{
    if (isEnter)
        checkCompleteInput();
}

QQuickItem *TypingTextAreaLogic::textArea() const
{
    return m_input ? &m_input->textArea() : nullptr;
}

void TypingTextAreaLogic::setTextArea(QQuickItem *textArea)
{
    m_input = std::make_unique<TypingInput>(*this, *textArea);
    show();
}

void TypingTextAreaLogic::takeWrong(int index, QChar typed)
{
    if (index >= m_letters.size())
        return;
    if (isBlank(index)) {
        put(index, {typed, Mark::Wrong});
    } else {
        m_letters[index] = untyped(index);
        m_cursor = index;
    }
}

void TypingTextAreaLogic::put(int index, const Letter &letter)
{
    if (index == m_letters.size())
        m_letters.append(letter);
    else
        m_letters[index] = letter;
    m_cursor = index + 1;
}

void TypingTextAreaLogic::dropSurplus()
{
    if (m_letters.size() <= m_answer.size())
        return;
    rebuild(m_letters, m_letters.size());
    show();
}

void TypingTextAreaLogic::rebuild(QList<Letter> edited, int cursor)
{
    // what follows the cursor is counted from the end
    const qsizetype shift = edited.size() - m_display.size();
    m_letters.clear();
    m_cursor = 0;
    for (int i = 0; i < m_display.size(); ++i) {
        const qsizetype source = i < cursor ? i : i + shift;
        const bool isKept = (i < cursor || source >= cursor) && edited.at(source).shown == m_answer.at(i);
        m_letters.append(isKept ? kept(i, edited.at(source).mark) : untyped(i));
        if (isKept && i < cursor)
            m_cursor = i + 1;
    }
}

void TypingTextAreaLogic::componentComplete()
{
    QQuickItem::componentComplete();
    fillFrom(m_cursor, true);
    show();
}

void TypingTextAreaLogic::itemChange(ItemChange change, const ItemChangeData &data)
{
    QQuickItem::itemChange(change, data);
    if ((change == ItemEnabledHasChanged || change == ItemVisibleHasChanged) && data.boolValue)
        takeFocus();
}

void TypingTextAreaLogic::startOver()
{
    m_letters.clear();
    for (int i = 0; i < m_display.size(); ++i)
        m_letters.append(untyped(i));
    m_cursor = m_isShadowTyping ? 0 : qMax(0, int(m_display.indexOf(TypingBlanks::Mark)));
    show();
}

bool TypingTextAreaLogic::isBlank(int index) const
{
    return m_display.at(index) == TypingBlanks::Mark;
}

TypingTextAreaLogic::Letter TypingTextAreaLogic::untyped(int index) const
{
    return {m_display.at(index), m_isShadowTyping || isBlank(index) ? Mark::Untyped : Mark::Given};
}

TypingTextAreaLogic::Letter TypingTextAreaLogic::kept(int index, Mark mark) const
{
    if (!m_isShadowTyping)
        mark = Mark::Given;
    else if (mark == Mark::Wrong)
        mark = isBlank(index) ? Mark::FilledBlank : Mark::Given;
    return {m_answer.at(index), mark};
}

void TypingTextAreaLogic::typeAt(int index, QChar typed, bool isReplacement)
{
    m_cursor = index;
    if (!TypingBlanks::isLetterOrDigit(typed)) {
        if (isReplacement)
            m_letters[index] = untyped(index);
        fillFrom(index, true);
        moveOn(1);
        return;
    }
    // a letter goes where the cursor would have been led, so that the first one after a correction counts
    if (!isReplacement)
        moveOn(1);
    index = m_cursor;
    if (index < m_answer.size() && m_answer.at(index) == typed)
        put(index, {typed, isBlank(index) ? Mark::FilledBlank : Mark::Given});
    else
        takeWrong(index, typed);
    fillFrom(index + 1, false);
    moveOn(1);
}

void TypingTextAreaLogic::fillFrom(int index, bool withSpaces)
{
    for (; index < m_answer.size(); ++index) {
        const QChar next = m_answer.at(index);
        if (TypingBlanks::isLetterOrDigit(next) || (next == ' ' && !withSpaces))
            return;
        put(index, {next, Mark::Given});
    }
}

void TypingTextAreaLogic::moveOn(int step)
{
    const auto next = [&] { return step > 0 ? m_cursor : m_cursor - 1; };
    const auto isAtEnd = [&] { return next() < 0 || next() >= m_display.size(); };
    while (!isAtEnd()) {
        if (isAutoSkipSpace && m_letters.at(next()).shown == ' ')
            m_cursor += step;
        if (m_isShadowTyping || isAtEnd() || isBlank(next()))
            return;
        m_cursor += step;
    }
}

void TypingTextAreaLogic::eraseAt(int index)
{
    m_letters[index] = untyped(index);
    m_cursor = index;
    if (index == 0 || m_letters.at(index - 1).shown != ' ')
        moveOn(-1);
    if (m_cursor == 0)
        moveOn(1);
}

void TypingTextAreaLogic::checkCompleteInput()
{
    for (const Letter &letter : m_letters) {
        if (letter.mark == Mark::Untyped && letter.shown != ' ')
            return;
    }
    if (text() == m_answer)
        Q_EMIT finish();
    else
        Q_EMIT wrong();
}

void TypingTextAreaLogic::show()
{
    if (m_input)
        m_input->show(text(), m_cursor);
    takeFocus();
    Q_EMIT textChanged();
}

void TypingTextAreaLogic::takeFocus()
{
    if (m_input && !m_answer.isEmpty() && isVisible() && isEnabled())
        m_input->textArea().forceActiveFocus();
}
