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
};
