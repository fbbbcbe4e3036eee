#include "popups/PressLayers.h"

#include "foundation/Clock.h"
#include "popups/NoticePopup.h"

#include <QPointerEvent>

#include <algorithm>
#include <utility>

namespace
{

/// The finger that an event is about; the others only rest or move.
const QEventPoint &actingPoint(const QPointerEvent &event)
{
    const auto &points = event.points();
    const auto acting = std::find_if(points.begin(), points.end(), [](const QEventPoint &point) {
        return point.state() == QEventPoint::Pressed || point.state() == QEventPoint::Released;
    });
    return acting == points.end() ? points.first() : *acting;
}

/// Handlers that only watch take nothing, though their item then accepts all buttons.
bool takesPresses(const QQuickItem &item)
{
    bool isWatched = false;
    for (const QObject *child : item.children()) {
        const bool watches = LastPress::onlyWatches(*child);
        if (!watches && child->inherits("QQuickPointerHandler"))
            return true;
        isWatched |= watches;
    }
    return !isWatched && item.acceptedMouseButtons() != Qt::NoButton;
}

/// What would take a press there: the topmost item that takes any.
const QQuickItem *pressedAt(const QQuickItem &item, QPointF scenePlace)
{
    const bool isThere = item.contains(item.mapFromScene(scenePlace));
    if (!item.isVisible() || !item.isEnabled() || (item.clip() && !isThere))
        return nullptr;
    QList<QQuickItem *> children = item.childItems();
    std::ranges::stable_sort(children, {}, &QQuickItem::z);
    for (auto child = children.rbegin(); child != children.rend(); ++child) {
        if (const QQuickItem *pressed = pressedAt(**child, scenePlace))
            return pressed;
    }
    return isThere && takesPresses(item) ? &item : nullptr;
}

/// Whether the item or what holds it has a `property bool MARK: true`: "isTool" for tools, "opens" for what opens
/// something by one press and closes it by the next, "answers" for what answers the question at hand or hands it in.
bool has(const char *mark, const QQuickItem *item)
{
    while (item && !item->property(mark).toBool())
        item = item->parentItem();
    return item;
}

} // namespace

QList<PressLayer *> PressLayers::layers() const
{
    QList<PressLayer *> layers;
    for (QQuickItem *child : childItems())
        if (auto *layer = qobject_cast<PressLayer *>(child))
            layers.append(layer);
    return layers;
}

void PressLayers::layerAdded(PressLayer *layer)
{
    m_endsPresses |= layer->popup->isModal();
    keepFocus();
}

/// Goes on with the event itself, because a layer may be closed only meanwhile: its clip is drawn, too.
bool PressLayers::eventFilter(QObject *window, QEvent *event)
{
    if (event->type() == QEvent::KeyPress || event->type() == QEvent::KeyRelease) {
        const auto &key = *static_cast<QKeyEvent *>(event);
        if (event->type() == QEvent::KeyPress)
            m_ignoredKey = isMeant(key) ? 0 : key.key();
        return m_ignoredKey == key.key();
    }
    if (event->type() == QEvent::TouchCancel)
        setTouched(false);
    if (!event->isPointerEvent() || static_cast<QPointerEvent *>(event)->points().isEmpty())
        return false;
    auto &pointer = *static_cast<QPointerEvent *>(event);
    if (std::exchange(m_endsPresses, false)) {
        // what was pressed before a modal pop-up came is not released into a click below it
        for (const QEventPoint &point : pointer.points()) {
            pointer.setExclusiveGrabber(point, nullptr);
            pointer.clearPassiveGrabbers(point);
        }
    }

    const QEventPoint &point = actingPoint(pointer);
    const QEventPoint::State state = point.state();
    const QPointF scenePlace = point.scenePosition();
    setTouched(state == QEventPoint::Pressed || (m_isTouched && state != QEventPoint::Released));
    if (state == QEventPoint::Pressed)
        m_isIgnoring = !isMeant(scenePlace);
    if (m_isIgnoring) {
        m_isIgnoring = state != QEventPoint::Released;
        return true;
    }

    const QPointF place = mapFromScene(scenePlace);
    if (state == QEventPoint::Pressed) {
        m_lastSyllable.finish();
        m_pressedBeside.clear();
    }
    for (PressLayer *layer : layers()) {
        layer->isClosed = layer->isCoveredAt(place);
        if (state == QEventPoint::Pressed && layer->popup && !layer->isClosed && !layer->popup->covers(place))
            m_pressedBeside.append(layer);
    }
    if (state == QEventPoint::Pressed)
        m_taker = takerOf(scenePlace);
    if (!m_taker) {
        m_isPressing = true;
        window->event(event);
        m_isPressing = false;
    }
    m_lastPress.follow(pointer, point, m_taker);
    for (PressLayer *layer : layers())
        layer->isClosed = false;

    if (state == QEventPoint::Released) {
        m_taker.clear();
        for (const QPointer<PressLayer> &layer : std::exchange(m_pressedBeside, {}))
            if (layer && layer->parentItem()) // its pop-up may have closed, and even opened again on another layer
                Q_EMIT layer->popup->pressedOutside();
    }
    return true;
}

void PressLayers::setTouched(bool isTouched)
{
    if (std::exchange(m_isTouched, isTouched) != isTouched)
        Q_EMIT touched();
}

/// The pop-up that takes the press from all that lies beside it; none for a tool.
PressLayer *PressLayers::takerOf(QPointF scenePlace) const
{
    const auto taker =
        std::ranges::find_if(m_pressedBeside, [](const auto &layer) { return layer->popup->takesPressBeside(); });
    return taker == m_pressedBeside.end() || has("isTool", pressedAt(*this, scenePlace)) ? nullptr : taker->get();
}

bool PressLayers::isMeant(QPointF scenePlace) const
{
    // the learner was reaching for the notice's button
    const bool isUncovered = Clock::instance().milliseconds() - m_uncovered < LastPress::QuickPressMs
        && !layers().first()->isCoveredAt(mapFromScene(scenePlace));
    const bool isForTheOneBefore = LastPress::isQuestionNew() && has("answers", pressedAt(*this, scenePlace));
    const bool isDoubled = m_lastPress.isSecond(scenePlace) && has("opens", pressedAt(*this, scenePlace));
    return !isUncovered && !isForTheOneBefore && !isDoubled && m_lastPress.allows(scenePlace);
}

/// Of the keys that answer or hand in, one that is held counts once, and none for a question that has only just come.
bool PressLayers::isMeant(const QKeyEvent &key) const
{
    const QQuickItem *focused = m_window->activeFocusItem();
    const bool isText = focused && focused->property("cursorPosition").isValid();
    const bool isEnter = key.key() == Qt::Key_Return || key.key() == Qt::Key_Enter;
    const bool isChoice = key.key() == Qt::Key_Space || (key.key() >= Qt::Key_0 && key.key() <= Qt::Key_9);
    if (!isEnter && (isText || !isChoice))
        return true;
    const bool answers = !isText || layers().first()->isAncestorOf(focused); // no question asks for a pop-up's field
    return !(answers && LastPress::isQuestionNew()) && (isText || !key.isAutoRepeat());
}

void PressLayers::itemChange(ItemChange change, const ItemChangeData &data)
{
    if (change == ItemChildRemovedChange && !m_isPressing) {
        const auto *layer = qobject_cast<PressLayer *>(data.item);
        const auto *notice = layer ? qobject_cast<NoticePopup *>(layer->popup) : nullptr;
        if (notice && notice->hasConfirmButton())
            m_uncovered = Clock::instance().milliseconds();
    }
    if (change == ItemSceneChange) {
        if (m_window) {
            m_window->removeEventFilter(this);
            m_window->disconnect(this);
        }
        m_window = data.window;
        if (m_window) {
            m_window->installEventFilter(this);
            // later, because an item that goes must have lost the focus before
            connect(
                m_window, &QQuickWindow::activeFocusItemChanged, this, &PressLayers::keepFocus, Qt::QueuedConnection);
        }
    }
    QQuickItem::itemChange(change, data);
}

/// The topmost pop-up that takes them, or the screen, has the keys, or whatever lies above it. Each layer remembers its
/// own focus.
void PressLayers::keepFocus()
{
    const QList<PressLayer *> all = layers();
    for (auto layer = all.rbegin(); m_window && layer != all.rend(); ++layer) {
        const QQuickItem *focused = m_window->activeFocusItem();
        if (focused && (*layer == focused || (*layer)->isAncestorOf(focused)))
            return;
        if (!(*layer)->popup || (*layer)->popup->takesKeys()) {
            (*layer)->forceActiveFocus();
            return;
        }
    }
}
