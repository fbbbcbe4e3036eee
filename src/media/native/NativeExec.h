#pragma once

#include "foundation/Setting.h"
#include "media/native/NativeContext.h"

/// How the addresses begin that may be opened outside: the hubs and their store.
inline Setting<QStringList> launcherAddresses{"launcher_addresses",
    {QStringLiteral("pelorn://hub"), QStringLiteral("orvanta://hub"), QStringLiteral("morvale://hub"),
        QStringLiteral("market://details")}};

/// Opens the hub, or the page of the store where it is found.
class NativeExec : public NativeContext
{
public:
    NativeExec();
};
