/*
 * Paints a recipe into an image, layer by layer in the order of the list. The static paint() makes
 * a transparent image, lets a short-lived painter object draw each layer, and at the end cuts out
 * a single piece if the recipe asks for one. draw() finds the function for a layer's kind, places
 * and turns the layer, and calls it; the helpers supply colours, rounded shapes, shadows, icons
 * and text. Unknown names and lines that are too long are added to the recipe's problems, and the
 * drawing goes on.
 */
#include "art/PicturePainter.h"

#include "art/SymbolStock.h"

#include <QFontMetricsF>

#include <algorithm>

namespace
{

constexpr int kTiled = 8; ///< length of a piece that is repeated along an edge

/// The piece of a whole that a frame or a strip is put together from. Corners and ends are "size" large.
QRect pieceOf(const QString &piece, const QRect &whole, int size)
{
    constexpr int All = -1;
    static const QHash<QString, QPoint> places{{"left", {0, All}}, {"center", {1, All}}, {"right", {2, All}},
        {"top", {All, 0}}, {"loop", {All, 1}}, {"bottom", {All, 2}}, {"tl", {0, 0}}, {"tc", {1, 0}}, {"tr", {2, 0}},
        {"cl", {0, 1}}, {"cc", {1, 1}}, {"cr", {2, 1}}, {"bl", {0, 2}}, {"bc", {1, 2}}, {"br", {2, 2}}};
    const auto place = places.constFind(piece);
    if (place == places.constEnd())
        return {};
    // Part 0 starts at 0, part 1 after the corner and part 2 one size before the far end; All
    // spans the full length. Of 96x96 with size 20, "br" is 20x20 at 76,76 and "tc" is 8x20 at
    // 20,0.
    const auto start = [size](int part, int length) { return part <= 0 ? 0 : part == 1 ? size : length - size; };
    const auto extent = [size](int part, int length) { return part == All ? length : part == 1 ? kTiled : size; };
    return {start(place->x(), whole.width()), start(place->y(), whole.height()), extent(place->x(), whole.width()),
        extent(place->y(), whole.height())};
}

} // namespace

QImage PicturePainter::paint(Recipe &recipe, const Skin &skin, const SymbolStock &symbols)
{
    if (recipe.size.isEmpty())
        return {};
    QImage image(recipe.size, QImage::Format_ARGB32_Premultiplied);
    image.fill(Qt::transparent);
    {
        // In a block of its own, so that the QPainter has ended before the image is copied or
        // returned.
        PicturePainter painter(recipe, skin, symbols, &image);
        for (const Layer &layer : recipe.layers)
            painter.draw(layer);
    }
    if (recipe.cut.isEmpty())
        return image;
    const QString size = recipe.cut.section(u',', 1);
    const QRect piece = pieceOf(recipe.cut.section(u',', 0, 0), image.rect(), size.isEmpty() ? 20 : size.toInt());
    // An unknown name gives an empty rectangle. Then, or when the piece sticks out, the whole
    // picture is returned.
    if (piece.isEmpty() || !image.rect().contains(piece)) {
        recipe.problems += "no piece " + recipe.cut;
        return image;
    }
    return image.copy(piece);
}

PicturePainter::PicturePainter(Recipe &recipe, const Skin &skin, const SymbolStock &symbols, QImage *image)
    : m_recipe(recipe)
    , m_skin(skin)
    , m_symbols(symbols)
    , m_ground(image->rect())
    , m_painter(image)
{
    m_painter.setRenderHints(QPainter::Antialiasing | QPainter::TextAntialiasing | QPainter::SmoothPixmapTransform);
}

PicturePainter::Part PicturePainter::partNamed(const QString &kind)
{
    static const QHash<QString, Part> parts{
        {"tile", &PicturePainter::tile},
        {"tick", &PicturePainter::tick},
        {"sheet", &PicturePainter::sheet},
        {"box", &PicturePainter::box},
        {"bubble", &PicturePainter::bubble},
        {"gauge", &PicturePainter::gauge},
        {"dots", &PicturePainter::dots},
        {"mark", &PicturePainter::mark},
        {"icon", &PicturePainter::icon},
        {"symbol", &PicturePainter::symbol},
        {"text", &PicturePainter::text},
        {"letters", &PicturePainter::letters},
        {"waves", &PicturePainter::waves},
    };
    return parts.value(kind, nullptr);
}

void PicturePainter::draw(const Layer &layer)
{
    const Part part = partNamed(layer.kind);
    if (!part) {
        m_recipe.problems += "nothing is called \"" + layer.kind + u'"';
        return;
    }
    const QSizeF free = m_ground.size() - layer.size;
    // No wish centres the layer, and a negative one counts from the far edge. With a room of 60,
    // none gives 30, 10 gives 10 and -5 gives 55.
    const auto start = [](std::optional<int> wish, qreal room) {
        return !wish ? room / 2 : *wish < 0 ? room + *wish : *wish;
    };
    const QRectF place(
        m_ground.topLeft() + QPointF(start(layer.x, free.width()), start(layer.y, free.height())), layer.size);

    // Saved and restored around the part, so that opacity and turn do not reach the next layer.
    // The two moves around the rotation turn the layer about its own centre.
    m_painter.save();
    m_painter.setOpacity(layer.number("opacity", 100) / 100);
    m_painter.translate(place.center());
    m_painter.rotate(layer.number("turn", 0));
    m_painter.translate(-place.center());
    (this->*part)(layer, place);
    m_painter.restore();
    for (const QString &word : layer.unused())
        m_recipe.problems += "a " + layer.kind + " knows no \"" + word + u'"';
}

QColor PicturePainter::colour(const Layer &layer, const QString &key, const QString &otherwise) const
{
    const QString name = layer.value(key, otherwise);
    const QColor colour = m_skin.colour(name);
    if (!colour.isValid() && !name.isEmpty())
        m_recipe.problems += "no colour " + name;
    return colour;
}

void PicturePainter::roundRect(const QRectF &rect, qreal radius, const QColor &fill)
{
    m_painter.setPen(Qt::NoPen);
    m_painter.setBrush(fill);
    m_painter.drawRoundedRect(rect, radius, radius);
}

void PicturePainter::outline(const QRectF &rect, qreal radius, const QColor &colour, qreal width)
{
    // A pen runs centred on its path, so the path moves inwards by half the width to keep the line
    // within the rectangle; the radius shrinks with it.
    const qreal half = width / 2;
    m_painter.setPen(QPen(colour, width));
    m_painter.setBrush(Qt::NoBrush);
    m_painter.drawRoundedRect(rect.adjusted(half, half, -half, -half), radius - half, radius - half);
}

void PicturePainter::shadow(const QRectF &rect, qreal radius, qreal depth)
{
    QColor ink = m_skin.colour(u"ink");
    ink.setAlphaF(0.04F);
    // Five faint layers overlap, so the shadow is darkest beneath the shape, about 18 percent, and
    // fades outwards. A depth of 7 makes them 5 to 1 pixels larger on each side and moves them
    // down by 3.5.
    for (int i = 5; i > 0; --i) {
        const qreal larger = i * depth / 7;
        roundRect(rect.adjusted(-larger, -larger, larger, larger).translated(0, depth / 2), radius + larger, ink);
    }
}

void PicturePainter::drawIcon(const QString &name, const QRectF &place, const QColor &colour, qreal stroke)
{
    const QString symbol = "icon-" + name;
    if (!m_symbols.has(symbol)) {
        m_recipe.problems += "no icon " + name;
        return;
    }
    const qreal size = std::min(place.width(), place.height());
    // 0 leaves the choice to the size: 7 below 16 pixels, 5.5 below 20, and for larger icons 0 is
    // passed on.
    if (stroke == 0)
        stroke = size < 16 ? 7 : size < 20 ? 5.5 : 0;
    m_symbols.draw(&m_painter, symbol, place, {{{"#133341", colour.name()}}, stroke});
}

void PicturePainter::write(
    const QString &text, const QRectF &place, const QFont &font, const QColor &colour, Qt::AlignmentFlag align)
{
    const QFontMetricsF metrics(font);
    const QStringList lines = text.split(u'\n');
    const qreal lineHeight = font.pixelSize() * 1.35;
    // Centres the block of lines, then goes down from the middle of a line to its baseline. Two
    // lines of 20 pixels around 50 stand 27 apart, with baselines at 43.6 and 70.6. The font must
    // be sized in pixels, as pixelSize() is -1 otherwise.
    qreal base = place.center().y() - (lines.size() - 1) * lineHeight / 2 + font.pixelSize() * 0.355;
    m_painter.setFont(font);
    m_painter.setPen(colour);
    for (const QString &line : lines) {
        const qreal free = place.width() - metrics.horizontalAdvance(line);
        if (free < 0)
            m_recipe.problems += "no room for \"" + line + u'"';
        const qreal x = align == Qt::AlignLeft ? 0 : align == Qt::AlignRight ? free : free / 2;
        m_painter.drawText(QPointF(place.x() + x, base), line);
        base += lineHeight;
    }
}
