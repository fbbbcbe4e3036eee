#include "controls/PreviewSizeLabelLogic.h"

#include <QTextLayout>

#include <limits>

namespace
{

/// As Qt Quick lays out the same text.
QSizeF sizeOf(QString text, const QFont &font, double width)
{
    text.replace('\n', QChar::LineSeparator);
    QTextLayout layout(text, font);
    QTextOption option;
    option.setUseDesignMetrics(true);
    option.setWrapMode(width > 0 ? QTextOption::WordWrap : QTextOption::ManualWrap);
    layout.setTextOption(option);
    QSizeF size(0, 0);
    layout.beginLayout();
    for (QTextLine line = layout.createLine(); line.isValid(); line = layout.createLine()) {
        line.setLeadingIncluded(true);
        line.setLineWidth(width > 0 ? width : std::numeric_limits<int>::max());
        size = {qMax(size.width(), line.naturalTextWidth()), size.height() + line.height()};
    }
    layout.endLayout();
    return size;
}

} // namespace

void PreviewSizeLabelLogic::previewMeasure()
{
    measure();
    Q_EMIT measured();
}

double PreviewSizeLabelLogic::expectedWidth()
{
    if (m_size.width() == 0)
        measure();
    return m_size.width();
}

double PreviewSizeLabelLogic::expectedHeight()
{
    if (m_size.height() == 0)
        measure();
    return m_size.height();
}

void PreviewSizeLabelLogic::measure()
{
    m_size = sizeOf(text, font, width);
    const bool isOdd = font.pixelSize() > 0 && font.pixelSize() % 2 == 1;
    if (isOdd)
        m_size.setWidth(qMax(0.0, m_size.width() - 2));
}
