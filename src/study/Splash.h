#pragma once

#include "popups/AnimationPopup.h"
#include "study/Turn.h"

/// Covers a page at the end of its step, or of a pass, and calls when it has gone. It goes at once when the turn ends;
/// then it calls nobody.
void showSplash(
    Turn &turn, Clock::Call then = [] {}, const AnimationInfo &info = AnimationInfo::complete());
