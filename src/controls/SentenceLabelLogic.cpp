#include "controls/SentenceLabelLogic.h"

#include "controls/PreviewSizeLabelLogic.h"

#include <QFontMetricsF>

#include <cmath>

double SentenceLabelLogic::height() const
{
    if (m_rowCount == 1)
        return m_rowHeight;
    const double withoutLast = m_lineSpacing < 0 ? m_lineSpacing : 0;
    return std::floor(m_rowCount * (m_rowHeight + m_lineSpacing) - withoutLast + 0.5);
}

void SentenceLabelLogic::layOut()
{
    m_words.clear();
    m_rowCount = 1;
    if (m_text.isEmpty())
        return;

    PreviewSizeLabelLogic label;
    label.font = m_font;
    label.text = "l";
    // never less than the font's own space, nor than what the label's width leaves out
    const double ownSpace = QFontMetricsF(m_font).horizontalAdvance("l ") - label.expectedWidth();
    const double space = std::floor(qMax(label.expectedWidth(), ownSpace));
    m_rowHeight = label.expectedHeight();

    const double limit = std::floor(m_width);
    double x = 0;
    double y = 0;
    for (QString word : m_text.split(' ')) {
        if (const auto lineBreak = word.indexOf('\n'); lineBreak >= 0)
            word.remove(lineBreak, 1);
        label.text = word.trimmed();
        label.previewMeasure();
        QPointF place(x + 1, y + 1);
        x += label.expectedWidth();
        if (x > limit) {
            ++m_rowCount;
            y += label.expectedHeight() + m_lineSpacing;
            place = {0, y};
            x = label.expectedWidth();
        }
        x += space;
        m_words.append(QVariant::fromValue(SentenceWord{label.text, place}));
    }
}
