#include "media/ANESystem.h"

#include "media/native/NativeSystem.h"

QString ANESystem::getMacAddress()
{
    const QString address = isMobile() ? call(QStringLiteral("getMacAddress")).toString() : getMacAddress_PC();
    return QString(address).remove(u':').remove(u'-');
}

QString ANESystem::getMacAddress_PC()
{
    return NativeSystem::hardwareAddress();
}
