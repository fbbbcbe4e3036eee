#pragma once

#include <QColor>
#include <QMap>
#include <QString>
#include <QStringView>

/// The look of one level: its colours by name, and the measures that differ. Pictures that both levels load from the
/// same folder have a skin of their own between the two.
struct Skin {
    enum Level { Elementary, Middle, Shared };

    Level level;
    qreal lip;
    qreal tileRadius;
    qreal sheetRadius;
    qreal popupRadius;

    /// "ELE", "MID", or anything else for both.
    static const Skin &named(QStringView level);
    /// A colour by its name ("chosen-edge") or as "#RRGGBB"; invalid when there is none.
    QColor colour(QStringView name) const;
    /// What becomes of the elementary level's colours in a drawing that serves this one, as "#RRGGBB".
    QMap<QString, QString> fromElementary() const;
};

/// a, with this part of b in it.
QColor mixed(const QColor &a, const QColor &b, qreal part);
