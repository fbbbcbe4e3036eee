#pragma once

#include <QObject>
#include <QtQml/qqmlregistration.h>

/// A tool of the top menu, or its way out. A hidden one keeps its place; one without a width has none.
class TopMenuButton : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the top menu has them")
    Q_PROPERTY(QString id MEMBER id CONSTANT)
    Q_PROPERTY(QString image MEMBER image CONSTANT)
    Q_PROPERTY(bool isVisible MEMBER isVisible NOTIFY changed)
    Q_PROPERTY(bool hasWidth MEMBER hasWidth NOTIFY changed)
    Q_PROPERTY(bool enabled MEMBER enabled NOTIFY changed)
    Q_PROPERTY(bool selected MEMBER selected NOTIFY changed)
    Q_PROPERTY(double fromRight MEMBER fromRight)

public:
    TopMenuButton(const QString &id, const QString &image, QObject *parent)
        : QObject(parent)
        , id(id)
        , image(image)
    {
    }

    QString key() const { return id.mid(3).toUpper(); }
    /// Changes one of the flags below.
    void set(bool TopMenuButton::*flag, bool value)
    {
        this->*flag = value;
        Q_EMIT changed();
    }

    const QString id; ///< "ibe" and the key
    const QString image;
    bool isVisible = true;
    bool hasWidth = true;
    bool enabled = true;
    bool selected = false;
    double fromRight = 0; ///< of its middle, to the right edge of the menu: panels open below it

Q_SIGNALS:
    void changed();
};
