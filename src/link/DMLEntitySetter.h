#pragma once

#include "foundation/LinkedHashMap.h"
#include "link/IDMLEntity.h"

namespace DMLEntitySetter
{

/// Fills a record from a result row; properties whose column the row lacks stay as they are.
void setPropertyValue(IDMLEntity &entity, const LinkedHashMap<> &row);

} // namespace DMLEntitySetter
