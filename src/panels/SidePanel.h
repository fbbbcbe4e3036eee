#pragma once

#include <QObject>
#include <QUrl>
#include <QtQml/qqmlregistration.h>

/// What a tool of the top menu opens beside its button. It is made once and keeps its state from one opening to the
/// next.
class SidePanel : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("each tool has a panel of its own")

public:
    using QObject::QObject;

    /// Has a `required property` named "panel".
    virtual QUrl view() const = 0;
    /// It opens, and shows what holds now.
    virtual void initData() { }
    /// It has closed.
    virtual void onRemove() { }

Q_SIGNALS:
    /// It has done its work.
    void Close();
};
