/*
 * Keeps the finished strokes of a board in one picture and paints that, then the preview, then the
 * texts. The board's signals drive it: a new piece goes into the existing picture, while a new
 * size, visibility, window or sharpness has the picture built anew from the board's list. Mouse
 * and touch go the other way, one pointer at a time, and become press, move and release on the
 * board. A board has to be set before anything is painted or pressed.
 */
#include "whiteboard/DrawingSurface.h"

#include "controls/TouchArea.h"

#include <QLineF>
#include <QPainter>
#include <QQuickWindow>

#include <algorithm>

namespace
{

constexpr double LongestSide = 8192; ///< of a picture that every screen can show

/// What stands on the item, the topmost first.
QList<QQuickItem *> fromTheTop(const QQuickItem &item)
{
    QList<QQuickItem *> children = item.childItems();
    // Siblings of equal z keep their order, in which the later one is painted above. With z of 0,
    // 1, 0 for A, B, C this gives A, C, B, and turned round B, C, A.
    std::stable_sort(children.begin(), children.end(),
        [](const QQuickItem *one, const QQuickItem *other) { return one->z() < other->z(); });
    std::reverse(children.begin(), children.end());
    return children;
}

/// The topmost item there that takes presses.
QQuickItem *pressedAt(QQuickItem &item, QPointF scenePoint)
{
    const QPointF point = item.mapFromScene(scenePoint);
    if (!item.isVisible() || !item.isEnabled() || (item.clip() && !item.boundingRect().contains(point)))
        return nullptr;
    // Children stand on their parent, so they are asked before it. A hidden, disabled or
    // clipped-away parent has already ruled them out above.
    for (QQuickItem *child : fromTheTop(item))
        if (QQuickItem *pressed = pressedAt(*child, scenePoint))
            return pressed;
    return item.acceptedMouseButtons() & Qt::LeftButton && item.contains(point) ? &item : nullptr;
}

QQuickItem *pressedBeneath(const QQuickItem &cover, QPointF scenePoint)
{
    // Looks first at the siblings below the cover, then at those below its parent, and so on up to
    // the root. The ancestors themselves are not asked.
    for (const QQuickItem *item = &cover; item->parentItem(); item = item->parentItem()) {
        const QList<QQuickItem *> all = fromTheTop(*item->parentItem());
        for (QQuickItem *beneath : all.mid(all.indexOf(item) + 1))
            if (QQuickItem *pressed = pressedAt(*beneath, scenePoint))
                return pressed;
    }
    return nullptr;
}

} // namespace

DrawingSurface::DrawingSurface(QQuickItem *parent)
    : QQuickPaintedItem(parent)
{
    setAcceptedMouseButtons(Qt::LeftButton);
    setAcceptTouchEvents(true);
    // a list beneath it does not scroll away with the pen
    setKeepMouseGrab(true);
    setKeepTouchGrab(true);
}

void DrawingSurface::setBoard(DigitalBoard *board)
{
    m_board = board;
    connect(board, &DigitalBoard::drawn, this, &DrawingSurface::add);
    connect(board, &DigitalBoard::redrawn, this, &DrawingSurface::redraw);
    connect(board, &DigitalBoard::previewChanged, this, &DrawingSurface::showPreview);
    redraw();
}

void DrawingSurface::paint(QPainter *painter)
{
    painter->drawImage(boundingRect(), m_picture);
    if (const auto preview = m_board->preview())
        preview->draw(*painter);
    for (const Drawing &text : m_texts)
        text.draw(*painter);
}

void DrawingSurface::geometryChange(const QRectF &now, const QRectF &before)
{
    QQuickPaintedItem::geometryChange(now, before);
    // A mere move keeps the picture.
    if (now.size() != before.size())
        redraw();
}

void DrawingSurface::itemChange(ItemChange change, const ItemChangeData &data)
{
    QQuickPaintedItem::itemChange(change, data);
    if (change == ItemVisibleHasChanged || change == ItemSceneChange)
        redraw();
    if (change == ItemSceneChange) {
        // The frame signal belongs to one window, so the old connection goes before the new
        // window, if there is one, gets its own.
        disconnect(m_frames);
        if (data.window)
            m_frames = connect(data.window, &QQuickWindow::afterAnimating, this, &DrawingSurface::sharpen);
    }
}

void DrawingSurface::follow(const QPointerEvent &event)
{
    for (const QEventPoint &point : event.points()) {
        const QPointF place = point.position();
        // The first pointer pressed owns the stroke until it is lifted, and others are skipped
        // meanwhile. Leaving the item counts as lifting.
        if (m_finger == None && point.state() == QEventPoint::Pressed) {
            m_finger = point.id();
            m_board->press(place);
        } else if (point.id() != m_finger) {
            continue;
        } else if (point.state() == QEventPoint::Released || !contains(place)) {
            lift(place);
        } else if (point.state() == QEventPoint::Updated) {
            m_board->move(place);
        }
    }
}

void DrawingSurface::lift(QPointF point)
{
    // Cleared before the board is told, so that an ungrab following the release finds no stroke to
    // let go.
    m_finger = None;
    const bool isForPage = isTransparent && m_board->isTap();
    // If what lies beneath is no TouchArea, the cast gives null and the tap is drawn on the board
    // like any other.
    auto *button = isForPage ? qobject_cast<TouchArea *>(pressedBeneath(*this, mapToScene(point))) : nullptr;
    if (button) {
        m_board->letGo();
        button->tap();
    } else {
        m_board->release(point);
    }
}

void DrawingSurface::letGo()
{
    if (m_finger == None)
        return;
    m_finger = None;
    m_board->letGo();
}

/// Pixels of the screen for one of its own.
double DrawingSurface::sharpness() const
{
    const double stage = QLineF(mapToScene({0, 0}), mapToScene({1, 0})).length();
    // An item 2048 wide at zoom 3 on a screen of ratio 2 would want 6, but gets 8192 / 2048 = 4.
    // It needs a window and a size above zero.
    return std::min(stage * window()->effectiveDevicePixelRatio(), LongestSide / std::max(width(), height()));
}

/// Nothing tells an item that what it stands on is zoomed.
void DrawingSurface::sharpen()
{
    // Runs with the window's frames, so it rebuilds only on a real difference. The null check
    // comes first because sharpness needs a window.
    if (!m_picture.isNull() && !qFuzzyCompare(m_picture.devicePixelRatio(), sharpness()))
        redraw();
}

void DrawingSurface::redraw()
{
    // Both are emptied before the early return: a surface that is not shown holds no picture, and
    // replaying the board does not double its texts.
    m_picture = {};
    m_texts.clear();
    if (!m_board || !isVisible() || !window() || width() < 1 || height() < 1)
        return;
    const double pixels = sharpness();
    setTextureSize((size() * pixels / window()->effectiveDevicePixelRatio()).toSize());
    m_picture = QImage((size() * pixels).toSize(), QImage::Format_ARGB32_Premultiplied);
    m_picture.fill(Qt::transparent);
    // Has to stand before the pieces are added, since add takes its scale from it.
    m_picture.setDevicePixelRatio(pixels);
    for (const Drawing &drawing : m_board->drawings())
        add(drawing);
    update();
}

void DrawingSurface::add(const Drawing &piece)
{
    if (piece.type == DrawingTypeEnum::Typing) {
        m_texts.append(piece);
    } else if (!m_picture.isNull()) {
        QPainter painter(&m_picture);
        // a painter takes a ratio below 1 as 1
        const double shrinking = std::min(1.0, m_picture.devicePixelRatio());
        painter.scale(shrinking, shrinking);
        piece.draw(painter);
    }
    update(piece.area().toAlignedRect());
}

void DrawingSurface::showPreview()
{
    // The place of the former preview is repainted too, or its remains would stay on the screen.
    const QRectF former = m_previewArea;
    const auto preview = m_board->preview();
    m_previewArea = preview ? preview->area() : QRectF();
    update((former | m_previewArea).toAlignedRect());
}
