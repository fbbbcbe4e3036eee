#include "controls/ImageButtonExLabelLogic.h"

#include "foundation/Const.h"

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

bool ImageButtonExLabelLogic::isHoverable()
{
    return Const::machineEnum != MachineEnums::MOBILE;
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
    if (m_enabled && isHoverable())
        showOr("over");
}

void ImageButtonExLabelLogic::leave()
{
    if (m_enabled)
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
