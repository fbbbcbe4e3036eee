#include "controls/RoundGroup.h"

void RoundGroup::setRoundPainter(RoundRectangleImgPainter *painter)
{
    m_painter = painter;
    if (painter)
        update();
}

void RoundGroup::paint(QPainter *surface)
{
    if (m_painter)
        m_painter->Paint(width(), height(), *surface);
}
