#pragma once

#include "media/NativeExtension.h"

#include <QSysInfo>

/// What is known of this device.
class ANESystem : public NativeExtension
{
public:
    static inline const QString EXTENSION_ID = QStringLiteral("com.pelorn.ane.ANESystem");

    explicit ANESystem(EventDispatcher *target = nullptr)
        : NativeExtension(EXTENSION_ID, target)
    {
    }

    /// The hardware address without separators; empty where there is none.
    QString getMacAddress();
    QString getModel() { return call(QStringLiteral("getModel")).toString(); }
    bool isWifiConnected() { return call(QStringLiteral("isWifiConnected")).toBool(); }
    bool isMobileConnected() { return call(QStringLiteral("isMobileConnected")).toBool(); }
    bool isAndroid() { return version.startsWith(QLatin1String("AND")); }
    bool isIOS() { return version.startsWith(QLatin1String("IOS")); }
    bool isMobile() { return isAndroid() || isIOS(); }
    /// As the platform writes it.
    QString getMacAddress_PC();

    /// How the system that this runs on begins to name itself.
    static inline QString version = QSysInfo::productType().toUpper();
};
