/*
 * Judges a line by its type first and, when only the script is wanted, also by the markers in its
 * text.
 */
#include "content/ScriptOptions.h"

bool ScriptOptions::leavesOut(KXTextTypeEnum type, const QString &text) const
{
    if (type == KXTextTypeEnum::Question && !isGetQuestion)
        return true;
    if (type == KXTextTypeEnum::Example && !isGetExample)
        return true;
    return isGetOnlyScript
        && (type != KXTextTypeEnum::Script || text.contains("MD#") || text.contains("!@#$")
            || text.contains("@@subject"));
}
