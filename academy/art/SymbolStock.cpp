/*
 * Collects named groups from SVG sheets as plain text and paints them one at a time. The
 * constructor fills the stock and the list of problems; afterwards it is only read. Drawing edits
 * a copy of the text, wraps it in a small SVG document and lets QSvgRenderer paint it, so one
 * symbol can appear in many colours. The same stored text also serves callers that need to notice
 * a changed symbol.
 */
#include "art/SymbolStock.h"

#include "art/FilesIn.h"

#include <QFile>
#include <QPainter>
#include <QRegularExpression>
#include <QSvgRenderer>
#include <QXmlStreamReader>

#include <optional>

namespace
{

/// The text of the element that the reader has just entered; the reader goes to its end.
QString elementText(const QString &sheet, QXmlStreamReader &reader)
{
    // The reader runs over this same string and stands behind the opening tag, so the nearest "<"
    // before it begins the element.
    const qint64 start = sheet.lastIndexOf(u'<', reader.characterOffset() - 1);
    reader.skipCurrentElement();
    return sheet.mid(start, reader.characterOffset() - start);
}

/// A scene is cut off at the frame that its group names as "viewBox"; other symbols are as large as they are drawn.
std::optional<QRectF> frameIn(const QString &drawing)
{
    // The pattern can't pass a ">", so a viewBox further inside the drawing doesn't count.
    static const QRegularExpression viewBox("^<g [^>]*viewBox=\"(\\S+) (\\S+) (\\S+) (\\S+)\"");
    const auto match = viewBox.match(drawing);
    if (!match.hasMatch())
        return {};
    return QRectF(match.captured(1).toDouble(), match.captured(2).toDouble(), match.captured(3).toDouble(),
        match.captured(4).toDouble());
}

} // namespace

SymbolStock::SymbolStock(const QStringList &folders)
{
    for (const QString &path : filesIn(folders, "*.svg")) {
        QFile file(path);
        if (!file.open(QIODevice::ReadOnly))
            continue;
        const QString sheet = QString::fromUtf8(file.readAll());
        QXmlStreamReader reader(sheet);
        while (!reader.atEnd()) {
            if (reader.readNext() != QXmlStreamReader::StartElement || reader.name() != u"g")
                continue;
            const QString id = reader.attributes().value("id").toString();
            if (id.isEmpty())
                continue;
            if (m_symbols.contains(id))
                m_problems += path + ": another drawing is called " + id;
            // This also moves the reader past the group: groups nested in it stay part of its text
            // and get no entry of their own. For a name that is taken, the later drawing replaces
            // the earlier.
            m_symbols.insert(id, elementText(sheet, reader));
        }
        if (reader.hasError())
            m_problems +=
                QStringLiteral("%1, line %2: %3").arg(path).arg(reader.lineNumber()).arg(reader.errorString());
    }
}

QStringList SymbolStock::names() const
{
    QStringList names = m_symbols.keys();
    // The hash has no order of its own.
    names.sort();
    return names;
}

void SymbolStock::draw(
    QPainter *painter, const QString &name, const QRectF &place, const SymbolColouring &colouring, bool cover) const
{
    QString drawing = m_symbols.value(name);
    // Swaps run one after another in the order of their keys, each on the result of the one
    // before.
    for (auto swap = colouring.swaps.begin(); swap != colouring.swaps.end(); ++swap)
        drawing.replace(swap.key(), swap.value());
    if (colouring.stroke > 0)
        drawing.replace("stroke-width=\"4\"", QStringLiteral("stroke-width=\"%1\"").arg(colouring.stroke));

    QSvgRenderer renderer(QStringLiteral("<svg xmlns=\"http://www.w3.org/2000/svg\">%1</svg>").arg(drawing).toUtf8());
    const QRectF bounds = renderer.boundsOnElement(name);
    const std::optional<QRectF> scene = frameIn(drawing);
    const QRectF frame = scene.value_or(bounds);
    if (frame.isEmpty())
        return;
    // A frame of 100x50 in a place of 40x40 becomes 40x20, or 80x40 with cover.
    QRectF target(
        QPointF(), frame.size().scaled(place.size(), cover ? Qt::KeepAspectRatioByExpanding : Qt::KeepAspectRatio));
    target.moveCenter(place.center());
    const qreal scale = target.width() / frame.width();
    painter->save();
    if (scene || cover) // the bounds of other symbols are without the outermost of their outlines
        painter->setClipRect(target & place, Qt::IntersectClip);
    // The renderer wants the place of the drawn bounds, not of the frame. With a scale of 0.4,
    // bounds that begin 10 right of and 20 below the frame's corner are moved by 4 and 8.
    renderer.render(
        painter, name, {target.topLeft() + (bounds.topLeft() - frame.topLeft()) * scale, bounds.size() * scale});
    painter->restore();
}

QString SymbolStock::drawingsIn(const QString &words) const
{
    static const QRegularExpression separators("[^\\w-]+");
    QString drawings;
    // The word "tree" brings in "tree", "tree-mid" and "icon-tree", as far as they exist; other
    // words add nothing.
    for (const QString &word : words.split(separators, Qt::SkipEmptyParts))
        for (const QString &name : {word, word + "-mid", "icon-" + word})
            drawings += m_symbols.value(name);
    return drawings;
}
