#pragma once

#include "globals/CodeInfo.h"

/// The names of short codes, by category.
class ICodeManager
{
public:
    virtual ~ICodeManager() = default;

    /// nullptr for a category that was not loaded.
    virtual const CodeInfo *getCodeInfo(const QString &category) const = 0;
    /// The code itself when its category was not loaded.
    virtual QString getCodeName(const QString &category, const QString &code) const = 0;
    /// Builds a category from the rows of a code list: "code", "name" and, in English, "description".
    virtual void addCodeInfo(const QString &category, const QList<LinkedHashMap<>> &rows) = 0;
};
