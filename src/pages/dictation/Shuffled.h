#pragma once

#include "foundation/Chance.h"

#include <QList>

namespace dictation
{

template <typename T> QList<T> shuffled(QList<T> list)
{
    for (qsizetype left = list.size(); left > 1; --left)
        list.swapItemsAt(left - 1, Chance::below(int(left)));
    return list;
}

} // namespace dictation
