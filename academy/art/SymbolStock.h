#pragma once

#include <QHash>
#include <QMap>
#include <QRectF>
#include <QStringList>

class QPainter;

/// What differs from how a symbol was drawn.
struct SymbolColouring {
    QMap<QString, QString> swaps; ///< colours to replace, as "#RRGGBB"
    qreal stroke = 0; ///< width for the strokes of 4, when not 0
};

/// The drawings that recipes name: every group with an id in the SVG sheets of some folders and below.
class SymbolStock
{
public:
    explicit SymbolStock(const QStringList &folders);

    QStringList names() const;
    /// Sheets that can't be read, and names that two drawings have.
    const QStringList &problems() const { return m_problems; }
    bool has(const QString &name) const { return m_symbols.contains(name); }
    /// Draws the symbol as large as fits into the rectangle, in its middle. With "cover" it fills the rectangle.
    void draw(QPainter *painter, const QString &name, const QRectF &place, const SymbolColouring &colouring = {},
        bool cover = false) const;
    /// What the symbols among these words look like, for telling whether a picture is out of date.
    QString drawingsIn(const QString &words) const;

private:
    QHash<QString, QString> m_symbols;
    QStringList m_problems;
};
