#include "controls/SpinButtonLogic.h"

#include "foundation/LinkedHashMap.h"

#include <cmath>

void SpinButtonLogic::setMaxValue(double maximum)
{
    m_maximum = maximum;
    if (std::isnan(m_value))
        take(std::isnan(m_minimum) ? 0 : m_minimum);
    takeRefused();
    showValue();
}

void SpinButtonLogic::setMinValue(double minimum)
{
    m_minimum = minimum;
    takeRefused();
}

void SpinButtonLogic::setPrecision(int decimals)
{
    if (decimals >= 0)
        m_precision = decimals;
}

void SpinButtonLogic::setText(double value)
{
    take(isOutside(value) ? m_minimum : value);
    if (isOutside(value))
        m_refused = value;
}

void SpinButtonLogic::dataBinding(int value)
{
    take(value);
}

void SpinButtonLogic::setIsUsing(bool isUsing)
{
    m_isUsing = isUsing;
    decreaseButtonEnable = isUsing;
    increaseButtonEnable = isUsing;
    Q_EMIT buttonsChanged();
}

void SpinButtonLogic::decrease()
{
    if (step(-fluctuationUnit, m_maximum))
        Q_EMIT decreaseButtonClick();
}

void SpinButtonLogic::increase()
{
    if (step(fluctuationUnit, m_minimum))
        Q_EMIT increaseButtonClick();
}

bool SpinButtonLogic::step(double distance, double beyondTheEnd)
{
    if (!m_isUsing)
        return false;
    const double next = std::floor((m_value + distance) * 100 + 0.5) / 100;
    const bool isBeyond = distance < 0 ? next < m_minimum : next > m_maximum;
    if (isBeyond && !isRotation)
        return false;
    take(isBeyond ? beyondTheEnd : next);
    return true;
}

void SpinButtonLogic::take(double value)
{
    m_refused = Unset;
    m_value = value;
    showValue();
    Q_EMIT textChanged();
}

/// Views set range and value in any order.
void SpinButtonLogic::takeRefused()
{
    if (!std::isnan(m_refused) && !isOutside(m_refused))
        take(m_refused);
}

void SpinButtonLogic::showValue()
{
    displayText = valueText();
    Q_EMIT displayTextChanged();
}

QString SpinButtonLogic::valueText() const
{
    if (isDisplayTxt)
        return m_title;
    if (std::isnan(m_value) || m_maximum < m_minimum) // there is nothing to count yet
        return {};
    return isProgressStatus ? textForm(m_value) + '/' + textForm(m_maximum)
                            : m_title + QString::number(m_value, 'f', m_precision);
}
