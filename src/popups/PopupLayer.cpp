/*
 * Keeps the list of open pop-ups as a model, in the order of opening; Popup adds and removes
 * itself, and the list owns none of them.
 */
#include "popups/PopupLayer.h"

#include <QQmlEngine>

PopupLayer &PopupLayer::instance()
{
    static PopupLayer layer;
    return layer;
}

PopupLayer *PopupLayer::create(QQmlEngine *, QJSEngine *)
{
    // Otherwise the QML engine would own the static object and delete it.
    QJSEngine::setObjectOwnership(&instance(), QJSEngine::CppOwnership);
    return &instance();
}

void PopupLayer::add(Popup &popup)
{
    const int row = int(m_popups.size());
    beginInsertRows({}, row, row);
    m_popups.append(&popup);
    endInsertRows();
}

void PopupLayer::remove(Popup &popup)
{
    const int row = int(m_popups.indexOf(&popup));
    // Popup's destructor also calls this for closed pop-ups.
    if (row < 0)
        return;
    beginRemoveRows({}, row, row);
    m_popups.removeAt(row);
    endRemoveRows();
}

int PopupLayer::rowCount(const QModelIndex &parent) const
{
    return parent.isValid() ? 0 : int(m_popups.size());
}

QVariant PopupLayer::data(const QModelIndex &index, int) const
{
    return QVariant::fromValue(m_popups.value(index.row()));
}
