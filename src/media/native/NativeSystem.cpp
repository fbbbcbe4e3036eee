/*
 * Answers questions about the device from the network interfaces and from files of the Linux
 * kernel. The connection checks look at the interfaces anew on each call, while the hardware
 * address is kept in a static variable once one was found.
 */
#include "media/native/NativeSystem.h"

#include <QFile>
#include <QNetworkInterface>

#include <algorithm>

namespace
{

template <typename Kind> bool isConnected(Kind isOfKind)
{
    return std::ranges::any_of(QNetworkInterface::allInterfaces(), [&](const QNetworkInterface &one) {
        // An interface counts only when it is running and has an address; a Wi-Fi adapter without
        // a network is not a connection.
        return isOfKind(one) && one.flags().testFlag(QNetworkInterface::IsRunning) && !one.addressEntries().isEmpty();
    });
}

bool isWifi(const QNetworkInterface &one)
{
    return one.type() == QNetworkInterface::Wifi;
}

bool isMobile(const QNetworkInterface &one)
{
    return one.type() == QNetworkInterface::Ppp || one.name().startsWith(QLatin1String("wwan"));
}

QString firstAddress()
{
    for (const QNetworkInterface &one : QNetworkInterface::allInterfaces()) {
        // Virtual interfaces such as tunnels often have no hardware address and are passed over,
        // as is loopback.
        if (one.type() != QNetworkInterface::Loopback && !one.hardwareAddress().isEmpty()
            && !one.addressEntries().isEmpty())
            return one.hardwareAddress();
    }
    return {};
}

QString model()
{
    // PCs have the first file, boards described by a device tree the second, whose text ends with
    // a zero byte that has to go.
    for (const char *path : {"/sys/class/dmi/id/product_name", "/sys/firmware/devicetree/base/model"}) {
        QFile file(QString::fromLatin1(path));
        if (file.open(QIODevice::ReadOnly))
            return QString::fromUtf8(file.readAll().replace('\0', "").trimmed());
    }
    return {};
}

} // namespace

NativeSystem::NativeSystem()
{
    offer(QStringLiteral("getMacAddress"), [](const QVariantList &) { return hardwareAddress(); });
    offer(QStringLiteral("getModel"), [](const QVariantList &) { return model(); });
    offer(QStringLiteral("isWifiConnected"), [](const QVariantList &) { return isConnected(isWifi); });
    offer(QStringLiteral("isMobileConnected"), [](const QVariantList &) { return isConnected(isMobile); });
}

QString NativeSystem::hardwareAddress()
{
    // a cable that is plugged in must not make it another machine
    static QString s_address;
    // An empty result is not kept, so the search is repeated on the next call.
    if (s_address.isEmpty())
        s_address = firstAddress();
    return s_address;
}
