#pragma once

#include "media/native/NativeContext.h"
#include "media/native/SoundDeck.h"

/// Plays the sounds of a desktop machine.
class NativeSoundPlayer : public NativeContext
{
public:
    NativeSoundPlayer();

private:
    SoundDeck m_deck;
};
