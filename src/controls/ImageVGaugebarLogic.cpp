#include "controls/ImageVGaugebarLogic.h"

void ImageVGaugebarLogic::setValue(double value)
{
    if (value == m_value)
        return;
    m_value = value;
    Q_EMIT changed();
}

int ImageVGaugebarLogic::filled() const
{
    if (maxValue <= minValue)
        return 0;
    return int(pictureLength() * (value() - minValue) / (maxValue - minValue));
}

int ImageVGaugebarLogic::endCap() const
{
    const int length = filled();
    return startFiexedLength + endFiexedLength <= length ? endFiexedLength : length - length / 2;
}
