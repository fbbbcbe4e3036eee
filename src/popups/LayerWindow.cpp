#include "popups/LayerWindow.h"

#include "popups/PressLayer.h"

using enum LayerWindowPosition;

namespace
{

constexpr int StageWidth = 1280;
constexpr int StageHeight = 752;

/// Above or below the control, wherever there is more room, if it is enough.
LayerWindowPosition roomierSide(const QRect &control, double height)
{
    const int above = control.y();
    const int below = StageHeight - control.y() - control.height();
    if (above > below && above > height)
        return TOP;
    return below > above && below > height ? BOTTOM : MIDDLE;
}

} // namespace

bool LayerWindow::covers(QPointF point) const
{
    return isModal() || QRectF(m_position, m_size).contains(point);
}

void LayerWindow::setPanel(QObject *panel, const QUrl &view)
{
    if (m_panel)
        m_panel->disconnect(this);
    m_panel = panel;
    m_panelView = view;
    if (panel)
        connect(panel, &QObject::destroyed, this, [this] { setPanel(nullptr, {}); });
    Q_EMIT panelChanged();
}

void LayerWindow::openBeside(const QRectF &control, bool isModal)
{
    if (isOpen())
        return;
    m_isShifted = false;
    m_control = QRect(int(control.x()), int(control.y()), int(control.width()), int(control.height()));
    place();
    open(Owner::Application, isModal);
}

void LayerWindow::openAt(QQuickItem *control)
{
    QQuickItem *stage = control;
    while (stage->parentItem() && !qobject_cast<PressLayer *>(stage))
        stage = stage->parentItem();
    openBeside(control->mapRectToItem(stage, control->boundingRect()));
}

void LayerWindow::setPosition(QPointF position)
{
    m_position = position;
    Q_EMIT moved();
}

void LayerWindow::setSize(QSizeF size)
{
    if (size == m_size)
        return;
    m_size = size;
    place();
}

void LayerWindow::shift(int x)
{
    m_isShifted = true;
    m_wanted.rx() += x;
    place();
}

void LayerWindow::drag(QPointF way)
{
    const QPointF wanted = m_position + way;
    setPosition({std::clamp(wanted.x(), 0.0, StageWidth - m_size.width()),
        std::clamp(wanted.y(), 0.0, StageHeight - m_size.height())});
}

void LayerWindow::place()
{
    const bool isAbsolute = absoluteX != NotSet || absoluteY != NotSet;
    if (!m_isShifted)
        m_wanted = isAbsolute ? QPoint(std::max(0, absoluteX), std::max(0, absoluteY)) : besideControl();
    constexpr int Margin = 10;
    double x = std::max(0, m_wanted.x());
    if (x + m_size.width() > StageWidth)
        x = StageWidth - m_size.width() - Margin;
    // one that only hangs over the lower edge keeps its place
    double y = std::max(0, m_wanted.y());
    if (y > StageHeight)
        y = StageHeight - m_size.height();
    setPosition({x, y});
}

QPoint LayerWindow::besideControl() const
{
    const double w = m_size.width();
    const double h = m_size.height();
    const double right = m_control.x() + m_control.width();
    const double bottom = m_control.y() + m_control.height();
    const LayerWindowPosition vertical = verticalPosition != AUTO ? verticalPosition
        : horizontalPosition != AUTO                              ? MIDDLE
                                                                  : roomierSide(m_control, h);
    const double x = horizontalPosition == LEFT ? m_control.x() - horizontalGap - w
        : horizontalPosition == RIGHT           ? right + horizontalGap
                                                : m_control.x() + (m_control.width() - w) / 2;
    const double y = vertical == TOP ? m_control.y() - verticalGap - h
        : vertical == BOTTOM         ? bottom + verticalGap
                                     : m_control.y() + (m_control.height() - h) / 2;
    return {int(x), int(y)};
}
