#pragma once

#include "popups/Popup.h"

#include <QAbstractListModel>
#include <QtQml/qqml.h>

/// The open pop-ups, the newest last, which lies on top. The `Stage` shows them.
class PopupLayer : public QAbstractListModel
{
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON

public:
    static PopupLayer &instance();
    static PopupLayer *create(QQmlEngine *, QJSEngine *);

    void add(Popup &popup);
    void remove(Popup &popup);
    const QList<Popup *> &popups() const { return m_popups; }

    int rowCount(const QModelIndex &parent = {}) const override;
    QVariant data(const QModelIndex &index, int role) const override;
    QHash<int, QByteArray> roleNames() const override { return {{Qt::UserRole, "popup"}}; }

private:
    PopupLayer() = default;

    QList<Popup *> m_popups;
};
