#pragma once

#include "panels/SidePanel.h"

#include <QVariantList>

/// The points that the student has earned in this contents, and all that he has.
class KXPoint : public SidePanel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the application has one")
    /// For each group of steps its "name" and "points".
    Q_PROPERTY(QVariantList rows MEMBER m_rows NOTIFY changed FINAL)
    Q_PROPERTY(int sum MEMBER m_sum NOTIFY changed FINAL)
    Q_PROPERTY(int total MEMBER m_total NOTIFY changed FINAL)

public:
    using SidePanel::SidePanel;

    QUrl view() const override;
    void initData() override;

Q_SIGNALS:
    void changed();

private:
    QVariantList m_rows;
    int m_sum = 0;
    int m_total = 0;
};
