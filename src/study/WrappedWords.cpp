/*
 * Places the words of a text one after the other, measuring each in the current font, and keeps a
 * rectangle below every line for its underline. A change of font, text or boxes runs the whole
 * layout again before laidOut() is emitted. The underline is one running length over all these
 * rectangles, which sweep() moves on beat by beat through underline().
 */
#include "study/WrappedWords.h"

#include "controls/PreviewSizeLabelLogic.h"
#include "controls/SentenceLabelLogic.h"

#include <QPointer>
#include <QRectF>

#include <cmath>

WrappedWords::WrappedWords(const QString &text, const QFont &font, const WordFlow &flow, QObject *parent)
    : QObject(parent)
    , m_text(text)
    , m_flow(flow)
    , m_font(font)
{
    layOut();
}

void WrappedWords::setFont(const QFont &font)
{
    m_font = font;
    layOut();
    Q_EMIT laidOut();
    setUnderlined(0);
}

void WrappedWords::setBoxes(const QList<int> &words)
{
    m_boxedWords = words;
    layOut();
    Q_EMIT laidOut();
}

void WrappedWords::setColors(const QList<QColor> &colors)
{
    m_colors = QVariantList(colors.begin(), colors.end());
    Q_EMIT colorsChanged();
}

void WrappedWords::setText(const QString &text)
{
    m_text = text;
    setFont(m_font);
}

void WrappedWords::layOut()
{
    m_words.clear();
    m_boxes.clear();
    m_lines.clear();
    PreviewSizeLabelLogic label;
    label.font = m_font;
    QPointF place(m_flow.start, 0);
    double end = m_flow.lineStart;
    // Reads the place and end of the line at hand, so it must run before place moves to the next
    // line.
    const auto closeLine = [&] {
        const double thickness = std::ceil(m_lineHeight / 10); // whole, so that all lines look alike
        m_lines.append(QRectF(m_flow.lineStart, place.y() + m_lineHeight, end - m_flow.lineStart, thickness));
    };
    for (const QString &word : m_text.split(' ')) {
        label.text = word;
        label.previewMeasure();
        m_lineHeight = label.expectedHeight();
        // The word is appended only below, so the size is still its own position.
        const bool isBoxed = m_boxedWords.contains(m_words.size());
        const double width = isBoxed ? m_flow.boxWidth(label.expectedWidth()) : label.expectedWidth();
        // With a width of 400, a gap of 5 and words of 180, the third would go from 370 to 550 and
        // wraps. The first word never does, however wide.
        if (!m_words.isEmpty() && place.x() + width > m_flow.width) {
            closeLine();
            place = {m_flow.lineStart, place.y() + m_lineHeight + m_flow.lineGap};
        }
        if (isBoxed)
            m_boxes.append(QRectF(place, QSizeF(width, m_lineHeight)));
        m_words.append(QVariant::fromValue(SentenceWord{isBoxed ? QString() : word, place}));
        end = place.x() + width;
        place.setX(end + m_flow.gap);
    }
    closeLine();
}

double WrappedWords::width() const
{
    double width = 0;
    for (const QVariant &line : m_lines)
        width = std::max(width, line.toRectF().right());
    return width;
}

double WrappedWords::height() const
{
    return m_lines.last().toRectF().bottom();
}

double WrappedWords::length() const
{
    double length = 0;
    for (const QVariant &line : m_lines)
        length += line.toRectF().width();
    return length;
}

void WrappedWords::setUnderlined(double length, double step)
{
    m_underlined = length;
    m_step = step;
    Q_EMIT underlinedChanged();
}

void WrappedWords::sweep(Turn &turn, double step, Clock::Call then)
{
    turn.next();
    turn.every(StepMs, [words = QPointer(this), &turn, step, then = std::move(then)] {
        // Tested before the step, so the call at the end comes one beat after the last step.
        if (words && !words->isUnderlined()) {
            words->underline(step);
            return;
        }
        turn.next();
        if (words)
            then();
    });
}

void WrappedWords::underline(double step)
{
    double end = 0;
    for (const QVariant &line : m_lines) {
        end += line.toRectF().width();
        if (end > m_underlined)
            break;
    }
    // With lines of 300 and 200, 290 drawn and a step of 20, this stops at 300; the next step
    // passes to the second line and reaches 320.
    setUnderlined(std::min(m_underlined + step, end), step);
}
