#pragma once

#include <QHash>
#include <QList>
#include <QString>
#include <QStringList>

/// What is heard in one sound file, read from a line such as
///
///     bell C5 E5 G5 every:0.1 + "Well done!" at:0.4
struct SoundRecipe {
    struct Part {
        QString speech; ///< empty: notes
        QString instrument;
        QStringList notes; ///< "C#5", "C4,E4,G4" together, "-" none
        double every = 0.12; ///< from one note to the next
        double at = 0; ///< when it begins; for a sentence, how long after the one before it
        double level = 0; ///< decibels above the usual loudness
    };

    QString text; ///< tells it from other recipes
    QList<Part> parts;
    bool areSentences = false; ///< the parts follow one another
    double loop = 0; ///< the length of a sound that follows itself

    /// Throws Refusal when the line can't be understood.
    static SoundRecipe parse(const QString &line);
    /// Sentences that are read one after another.
    static SoundRecipe reading(const QStringList &sentences);
};

/// The recipes of a folder of files ending in ".sounds": a folder of the class server, and below it names with what is
/// heard. The result is by path on the server.
QHash<QString, QString> readSoundRecipes(const QString &folder);
