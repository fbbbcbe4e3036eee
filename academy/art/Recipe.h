#pragma once

#include <QHash>
#include <QList>
#include <QSet>
#include <QSize>
#include <QString>
#include <QStringList>

#include <optional>

/// One thing in a picture: what it is, how large, where, and its particulars. Whoever draws it asks for each; what
/// nobody has asked for in the end was misspelt.
class Layer
{
public:
    QString kind;
    QSize size;
    std::optional<int> x; ///< none: in the middle; negative: so far from the right edge
    std::optional<int> y;
    QString text;

    void add(const QString &word);
    bool has(const QString &word) const;
    QString value(const QString &key, const QString &otherwise = {}) const;
    qreal number(const QString &key, qreal otherwise) const;
    /// The first bare word that was not asked for by name, such as a symbol's.
    QString name() const;
    QStringList unused() const;

private:
    QStringList m_words;
    QHash<QString, QString> m_values;
    mutable QSet<QString> m_used;
};

/// How a picture looks, read from a line such as
///
///     tile 44x44 icon:speaker + symbol medal 20x20 @-2,2 state:on
///
/// An alternative after "|" is the middle level's.
struct Recipe {
    enum State { Up, Over, Down, Disabled };

    QSize size;
    State state = Up;
    QString skin; ///< the level whose look it has, when not that of its folder
    QString cut; ///< the piece that is kept of the whole, see the README
    int frameCount = 1; ///< of a film
    int frameMs = 0;
    bool repeats = false;
    QList<Layer> layers;
    QStringList problems;

    static Recipe parse(const QString &line, bool middle);
    /// The line with its changing numbers, such as "100>40", as they are after this share of the time.
    static QString atMoment(const QString &line, double share);
    /// What the ending of a picture's name says: "_off", "_ovr", "_on", "_dis" and their kin.
    static QString stateOf(const QString &fileName);
};
