#include "link/DMLEntitySetter.h"

void DMLEntitySetter::setPropertyValue(IDMLEntity &entity, const LinkedHashMap<> &row)
{
    for (const DMLColumn &column : entity.columns()) {
        if (row.containsKey(column.name))
            column.setValue(row.get(column.name));
    }
}
