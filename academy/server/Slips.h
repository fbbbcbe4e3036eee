#pragma once

#include "server/RowFile.h"

/// Refuses rows that every table takes, but that would teach something wrong. Throws Refusal with their place.
void refuseSlips(const QList<WrittenRow> &rows);
