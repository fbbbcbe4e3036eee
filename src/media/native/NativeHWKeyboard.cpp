#include "media/native/NativeHWKeyboard.h"

#include <QFile>

NativeHWKeyboard::NativeHWKeyboard()
{
    offer(QStringLiteral("checkHWKeyboard"), [](const QVariantList &) {
        // of all devices with keys only keyboards can make the kernel's system request
        QFile devices(QStringLiteral("/proc/bus/input/devices"));
        return devices.open(QIODevice::ReadOnly) && devices.readAll().contains("sysrq");
    });
}
