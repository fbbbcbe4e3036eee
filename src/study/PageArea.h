#pragma once

#include "study/StudyPageGroup.h"

#include <QQuickItem>

/// Shows the current study page: makes its view, which fills this item, and takes the former one away.
class PageArea : public QQuickItem
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(StudyPageGroup *page READ page WRITE setPage NOTIFY pageChanged FINAL)

public:
    using QQuickItem::QQuickItem;
    ~PageArea() override;

    StudyPageGroup *page() const { return m_page; }
    void setPage(StudyPageGroup *page);

Q_SIGNALS:
    void pageChanged();

protected:
    void geometryChange(const QRectF &now, const QRectF &before) override;
    void itemChange(ItemChange change, const ItemChangeData &data) override;

private:
    void makeView();
    void giveKeys();

    StudyPageGroup *m_page = nullptr;
    QPointer<QQuickItem> m_view;
};
