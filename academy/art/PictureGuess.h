#pragma once

#include <QString>

class SymbolStock;

/// A fair recipe for a picture that nobody has written one for, made from the words of its name.
QString guessedRecipe(const QString &fileName, const SymbolStock &symbols);
