#pragma once

#include "art/SymbolStock.h"

#include <QList>

/// A film: one picture for each sentence of a sound, shown while that is read.
struct Film {
    QString path; ///< below the folder of films
    QString sound; ///< on the class server
    QStringList pictures; ///< recipes in which "100>40" is a number that changes meanwhile
};

/// Reads a file of films, see the README. Throws Refusal when it can't.
QList<Film> readFilms(const QString &file);

/// Makes films where the class server streams them. What is already there and would come out the same is left alone.
class FilmMaker
{
public:
    /// Takes the folder of the symbols, and that of the class server, which holds the sounds.
    FilmMaker(const QString &symbols, QString data);

    /// False when the film was there. Throws Refusal when it can't be made.
    bool make(const Film &film) const;

private:
    QByteArray stampOf(const Film &film) const;
    QByteArray framesOf(const Film &film) const;
    QByteArray frame(const QString &recipe) const;

    const SymbolStock m_symbols;
    const QString m_data;
};
