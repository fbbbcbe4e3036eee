#pragma once

#include "voice/SoundRecipe.h"

#include <QMap>

/// Every sound that the application fetches from the academy, by its path on the class server: those with a recipe, and
/// the words and texts of the rows.
struct WantedSounds {
    /// Takes the folder of the recipes and that of the rows.
    WantedSounds(const QString &recipes, const QString &rows);

    QMap<QString, SoundRecipe> recipes;
    QStringList texts; ///< those of which the rows hold the times
};
