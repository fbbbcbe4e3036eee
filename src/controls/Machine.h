#pragma once

#include "foundation/Const.h"

#include <QtQml/qqmlregistration.h>

/// What views ask about the machine that they run on.
class Machine : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON
    Q_PROPERTY(bool hasPointer READ hasPointer CONSTANT)

public:
    using QObject::QObject;

    /// Tablets have none that could stand over a button.
    static bool hasPointer() { return Const::machineEnum != MachineEnums::MOBILE; }
};
