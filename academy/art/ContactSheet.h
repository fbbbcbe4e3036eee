#pragma once

#include <QColor>
#include <QImage>
#include <QList>
#include <QString>

/// Pictures side by side at their real size, each with its name, for looking at them.
struct LabelledPicture {
    QImage image;
    QString name;
    QColor ground;
};

QImage contactSheet(const QList<LabelledPicture> &pictures);
