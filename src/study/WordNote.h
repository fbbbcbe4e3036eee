#pragma once

#include "content/WordEntity.h"
#include "popups/NoticePopup.h"

/// Puts words into the learner's word note, and tells him how many of them are new there.
void noteWords(const QList<WordEntity> &words, PopupCloseHandler closeHandler = {});
