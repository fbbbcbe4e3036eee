#pragma once

#include "voice/Instruments.h"
#include "voice/SoundRecipe.h"

#include <QMap>

/// Makes sound files where the class server offers them, several at a time. What is already there and would come out
/// the same is left alone.
class SoundMaker
{
public:
    struct Report {
        int made = 0;
        int kept = 0;
        QStringList problems;
    };

    /// Takes the file that describes the instruments, and the folder of the class server's files.
    SoundMaker(const QString &instruments, const QString &folder);

    /// The recipes are by path, which begins with "/" as the server's paths do.
    Report make(const QMap<QString, SoundRecipe> &recipes) const;
    /// When each text of a sound begins and ends, as "start,end" in seconds.
    QStringList times(const QString &path) const;

private:
    using Sound = std::pair<QString, SoundRecipe>;

    bool isUpToDate(const Sound &sound) const;
    /// Gives what went wrong.
    QStringList make(const QList<Sound> &sounds) const;
    void make(const Sound &sound, QList<Recording> &&speech) const;
    QByteArray stampOf(const SoundRecipe &recipe) const;

    const QString m_folder;
    const Instruments m_instruments;
};
