#pragma once

#include "media/native/NativeContext.h"

/// Tells whether keys can be typed without the screen.
class NativeHWKeyboard : public NativeContext
{
public:
    NativeHWKeyboard();
};
