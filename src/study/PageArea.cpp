#include "study/PageArea.h"

#include "foundation/Log2File.h"

#include <QQmlComponent>
#include <QQmlEngine>

PageArea::~PageArea()
{
    delete m_view; // before the page that it shows
}

void PageArea::setPage(StudyPageGroup *page)
{
    if (page == m_page)
        return;
    m_page = page;
    if (m_view) {
        // the page may have ended within one of its own view's events
        m_view->setVisible(false);
        m_view->deleteLater();
        m_view = nullptr;
    }
    if (page)
        makeView();
    Q_EMIT pageChanged();
}

void PageArea::makeView()
{
    QQmlComponent component(qmlEngine(this), m_page->view());
    if (!component.isReady()) {
        Log2File::getInstance().error(this, component.errorString());
        return;
    }
    QObject *view = component.createWithInitialProperties(
        {{"page", QVariant::fromValue(m_page)}, {"width", width()}, {"height", height()}}, qmlContext(this));
    m_view = qobject_cast<QQuickItem *>(view);
    if (!m_view)
        return;
    m_view->setParent(this);
    m_view->setParentItem(this);
    giveKeys();
}

/// Whatever had them before, a page that takes keys has them as soon as it is seen.
void PageArea::giveKeys()
{
    if (m_view && isVisible() && m_view->isFocusScope())
        m_view->forceActiveFocus();
}

void PageArea::geometryChange(const QRectF &now, const QRectF &before)
{
    QQuickItem::geometryChange(now, before);
    if (m_view)
        m_view->setSize(now.size());
}

void PageArea::itemChange(ItemChange change, const ItemChangeData &data)
{
    QQuickItem::itemChange(change, data);
    if (change == ItemVisibleHasChanged)
        giveKeys();
}
