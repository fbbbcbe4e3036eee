#pragma once

#include "media/native/NativeContext.h"

/// What the platform tells of this device.
class NativeSystem : public NativeContext
{
public:
    NativeSystem();

    /// Of the first interface that leads to a network, as the platform writes it; empty without one. Once known
    /// it stays.
    static QString hardwareAddress();
};
