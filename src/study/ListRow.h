#pragma once

#include <QQuickItem>

/// A row of a FollowingList, which may have hundreds. It always has its height; all that is drawn in it is made while
/// it is near what is seen.
class ListRow : public QQuickItem
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool isNear MEMBER m_isNear NOTIFY nearChanged FINAL)

Q_SIGNALS:
    void nearChanged();

private:
    bool m_isNear = false;
};
