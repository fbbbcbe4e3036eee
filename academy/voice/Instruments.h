#pragma once

#include "voice/Recording.h"

#include <QHash>
#include <QStringList>

/// Plays notes on the instruments that a file describes, through the program sox.
class Instruments
{
public:
    explicit Instruments(const QString &file);

    /// What makes up one of its notes; nothing when there is no such instrument.
    QStringList soundsOf(const QString &instrument) const { return m_sounds.value(instrument); }

    /// Notes such as "C#5", one after another; "C4,E4" together, "-" none.
    Recording play(const QString &instrument, const QStringList &notes, double every) const;

private:
    Recording play(const QStringList &sounds, const QString &note) const;

    QHash<QString, QStringList> m_sounds; ///< by instrument
};
