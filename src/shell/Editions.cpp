#include "shell/Editions.h"

namespace
{

const Setting<QString> firstClassServer{"class_server", "127.0.0.1"};
const Setting<QString> firstStorePage{"store_page", {}};
const Setting<QString> secondStorePage{"second_store_page", {}};
const Setting<QString> hubPackage{"hub_package", "learningtools.hub"};

} // namespace

Edition Edition::ofHost(const QString &host)
{
    const bool isItsClassServer = host == secondClassServer() && host != firstClassServer();
    if (isItsClassServer || secondHosts().split(' ', Qt::SkipEmptyParts).contains(host))
        return {"JW", secondClassServer(), secondStorePage()};
    return {"KX", firstClassServer(), firstStorePage()};
}

Hub Hub::ofApplication(const QString &fileName)
{
    const QString scheme = fileName == "KXLearningTools" ? "pelorn"
        : fileName == "ZVLearningTools"                  ? "orvanta"
                                                         : "morvale";
    return {scheme, "market://details?id=" + hubPackage()};
}
