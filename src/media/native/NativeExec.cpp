#include "media/native/NativeExec.h"

#include <QDesktopServices>
#include <QUrl>

#include <algorithm>

namespace
{

bool openOutside(const QString &address)
{
    const QStringList allowed = launcherAddresses();
    const bool isAllowed =
        std::ranges::any_of(allowed, [&](const QString &beginning) { return address.startsWith(beginning); });
    return isAllowed && QDesktopServices::openUrl(QUrl(address));
}

} // namespace

NativeExec::NativeExec()
{
    offer(QStringLiteral("startApp"), [](const QVariantList &arguments) {
        return openOutside(arguments.value(0).toString()) || openOutside(arguments.value(1).toString());
    });
}
