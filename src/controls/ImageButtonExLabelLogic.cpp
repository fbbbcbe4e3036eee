#include "controls/ImageButtonExLabelLogic.h"

#include "controls/FittingSize.h"
#include "controls/Machine.h"
#include "controls/PreviewSizeLabelLogic.h"

void ImageButtonExLabelLogic::setSelected(bool selected)
{
    if (selected == m_selected)
        return;
    m_selected = selected;
    show(selected ? "selected" : "up");
    Q_EMIT selectedChanged();
}

void ImageButtonExLabelLogic::setEnabled(bool enabled)
{
    if (enabled == m_enabled)
        return;
    m_enabled = enabled;
    if (enabled)
        showOr("up");
    else
        show("disabled");
}

int ImageButtonExLabelLogic::sizeOnOneLine(const QString &text, const QFont &font, double width)
{
    constexpr double Sides = 30;
    PreviewSizeLabelLogic label;
    label.text = text;
    return fittingSize(font, [&](const QFont &smaller) {
        label.font = smaller;
        label.previewMeasure();
        return label.expectedWidth() <= width - Sides * Const::SCALE_X;
    });
}

void ImageButtonExLabelLogic::press()
{
    if (m_enabled)
        show("down");
}

void ImageButtonExLabelLogic::release()
{
    if (!m_enabled)
        return;
    m_selected = !m_selected;
    showOr("up");
    Q_EMIT selectedChanged();
}

void ImageButtonExLabelLogic::enter()
{
    if (m_enabled && Machine::hasPointer())
        showOr("over");
}

void ImageButtonExLabelLogic::leave()
{
    // a finger that is lifted leaves, too; what its click has shown stays
    if (m_enabled && (Machine::hasPointer() || m_state == "down"))
        showOr("up");
}

void ImageButtonExLabelLogic::showOr(const QString &unselected)
{
    show(toggleEnabled && m_selected ? "selected" : unselected);
}

void ImageButtonExLabelLogic::show(const QString &state)
{
    if (state == m_state)
        return;
    m_state = state;
    Q_EMIT stateChanged();
}
