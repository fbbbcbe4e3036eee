/*
 * Asks the native extension anew on each call and keeps no answer; no target for events is given.
 */
#pragma once

#include "media/NativeExtension.h"

/// Knows of keyboards.
class ANEHWKeyboard : public NativeExtension
{
public:
    static inline const QString EXTENSION_ID = QStringLiteral("com.pelorn.ane.ANEHWKeyboard");

    ANEHWKeyboard()
        : NativeExtension(EXTENSION_ID)
    {
    }

    bool checkHWKeyboard() { return call(QStringLiteral("checkHWKeyboard")).toBool(); }
};
