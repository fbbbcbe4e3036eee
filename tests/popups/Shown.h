#pragma once

#include "support/Window.h"

/// The stage with something on it, as large as it is drawn. What stands on it may come from one more module.
class Shown : public Window
{
public:
    explicit Shown(const QString &screen = {}, const QVariantMap &properties = {}, const QString &module = "controls")
        : Window("import learningtools.controls\nimport learningtools.popups\nimport learningtools." + module
                + "\n"
                  "Stage { width: 1280; height: 752; learningArea: Qt.rect(285, 60, 995, 632); "
                + screen + " }",
            properties)
    {
    }

    /// What has only a visual parent, too.
    QQuickItem *item(const QString &name) { return find(root(), name); }
    bool shows(const QString &name)
    {
        const QQuickItem *found = item(name);
        return found && found->isVisible();
    }
    void pressIn(const QString &name)
    {
        picture();
        QQuickItem *found = item(name);
        if (!found)
            qFatal("no %s", qUtf8Printable(name));
        const QPointF middle = found->mapToScene({found->width() / 2, found->height() / 2});
        click(int(middle.x()), int(middle.y()));
        picture();
    }

private:
    static QQuickItem *find(QQuickItem &item, const QString &name)
    {
        if (item.objectName() == name)
            return &item;
        for (QQuickItem *child : item.childItems())
            if (QQuickItem *found = find(*child, name))
                return found;
        return nullptr;
    }
};
