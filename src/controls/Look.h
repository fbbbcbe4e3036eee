#pragma once

#include "foundation/Const.h"

#include <QColor>
#include <QtQml/qqmlregistration.h>

/// Colours and measures of the level's skin, for what views draw without a picture.
class Look : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON
    Q_PROPERTY(QColor ink READ ink CONSTANT)
    Q_PROPERTY(QColor softInk READ softInk CONSTANT)
    Q_PROPERTY(QColor frame READ frame CONSTANT)
    Q_PROPERTY(QColor go READ go CONSTANT)
    Q_PROPERTY(QColor goLip READ goLip CONSTANT)
    Q_PROPERTY(QColor chosen READ chosen CONSTANT)
    Q_PROPERTY(QColor chosenEdge READ chosenEdge CONSTANT)
    Q_PROPERTY(QColor line READ line CONSTANT)
    Q_PROPERTY(QColor slate READ slate CONSTANT)
    Q_PROPERTY(int tileRadius READ tileRadius CONSTANT)

public:
    using QObject::QObject;

    static QColor ink() { return "#133341"; }
    static QColor softInk() { return "#4C6672"; }
    static QColor frame() { return byLevel("#0E7480", "#2B3068"); }
    static QColor go() { return byLevel("#FFC83D", "#4ADFC0"); }
    static QColor goLip() { return byLevel("#D8920C", "#1E9F86"); }
    static QColor chosen() { return byLevel("#A5E4E6", "#C2C8FF"); }
    static QColor chosenEdge() { return byLevel("#0E7480", "#4A51C4"); }
    static QColor line() { return byLevel("#BFDADD", "#C6CBE8"); }
    static QColor slate() { return byLevel("#133341", "#1B1F4D"); }
    static int tileRadius() { return isMiddle() ? 8 : 12; }

private:
    static bool isMiddle() { return Const::levelCodeEnum == LevelCodeEnums::Middle; }
    static QColor byLevel(const char *elementary, const char *middle) { return isMiddle() ? middle : elementary; }
};
