#pragma once

#include "content/KXText.h"

/// The lines of a text, when a question about one of them offers others to choose from. A line that is equal to it in
/// English or in Korean is right as well, and so is one that is equal to such a line.
struct LineChoices {
    LineChoices(const KXText &asked, const KXTextList &lines);

    KXTextList right, wrong;
};

/// Whether two texts differ in signs, blanks and capitals only.
bool isSameText(const QString &one, const QString &other);
