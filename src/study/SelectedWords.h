#pragma once

#include "content/WordEntity.h"

#include <QList>

/// The words that the learner has chosen for study in the first word step, in the order in which he heard them; all of
/// the contents' words when he has chosen none.
QList<WordEntity> getSelectWordList();
