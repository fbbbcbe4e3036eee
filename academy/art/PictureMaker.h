#pragma once

#include "art/RecipeBook.h"
#include "art/SymbolStock.h"

#include <QByteArray>
#include <QImage>
#include <QList>
#include <QStringList>

/// Draws every picture that the screens declare and those of the contents, in the folders where the class server offers
/// them. What is already there and would come out the same is left alone.
class PictureMaker
{
public:
    struct Picture {
        QString path; ///< below the application's home on the server, or with a "/" before it below all its files
        QString level; ///< "ELE", "MID" or, when both levels load the same file, empty
        QString recipe;
        int minimumSize;
        bool guessed; ///< nobody has written a recipe for it
    };

    struct Report {
        int drawn = 0;
        int kept = 0;
        QStringList problems;
    };

    /// "sources" is the folder that holds src/ and academy/.
    explicit PictureMaker(const QString &sources);

    const QList<Picture> &pictures() const { return m_pictures; }
    const SymbolStock &symbols() const { return m_symbols; }
    /// What would otherwise only be missed on the screen: unknown symbols, recipes whose name fits no picture, and
    /// pictures that a page shows but no list fetches for it.
    QStringList problems() const;
    /// As it is after this share of its time; only films change.
    QImage paint(const Picture &picture, QStringList *problems = nullptr, double share = 1) const;
    /// Takes the folder of the class server's files.
    Report make(const QString &folder) const;

private:
    QStringList unfetched() const;
    void declare(const QString &folder, const QString &name, int minimumSize);
    QByteArray stampOf(const Picture &picture) const;
    QByteArray fileOf(const Picture &picture, const QByteArray &stamp, QStringList &problems) const;

    const QString m_sources;
    SymbolStock m_symbols;
    RecipeBook m_recipes;
    QList<Picture> m_pictures;
    QHash<QString, qsizetype> m_indexes; ///< by path
    QList<std::pair<QString, QString>> m_declared; ///< folders and names
};
