#pragma once

#include "media/native/NativeContext.h"
#include "media/native/SoundDeck.h"

/// Plays recordings.
class Native3gpPlayer : public NativeContext
{
public:
    Native3gpPlayer();

private:
    SoundDeck m_deck;
};
