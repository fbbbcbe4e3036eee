/*
 * Draws each kind of thing a picture is made of, one method per kind, from the layer's particulars
 * and the place worked out for it. The methods choose colours by the recipe's state and the skin,
 * then leave the strokes to shared helpers for rounded rectangles, outlines, icons and lines of
 * text. Asking a layer for a word also marks it as used, so the order and the conditions of the
 * questions matter. What can't be drawn as asked is added to the recipe's problems, and drawing
 * goes on. A tile leaves its face behind as the ground for the layers after it, so layers depend
 * on their order.
 */
#include "art/PicturePainter.h"
#include "art/SymbolStock.h"

#include <QFontMetricsF>
#include <QPainterPath>
#include <QtMath>

#include <algorithm>
#include <cmath>
#include <numbers>

namespace
{

// Frame 12 ends where frame 0 would begin, because swing() divides by this number; another count
// changes the pace of letters and waves alike.
constexpr int kFrames = 12; ///< of an animation

// The layer's own "font" wins over the given size, and lettering is bold unless the layer says
// "regular".
QFont fontOf(const Layer &layer, int size)
{
    QFont font("NanumGothic");
    // Fractions are cut off, not rounded: "font:17.8" gives 17 pixels.
    font.setPixelSize(int(layer.number("font", size)));
    font.setBold(!layer.has("regular"));
    // Unhinted letters keep their true shapes and widths, which the measuring and the centring of
    // text rely on.
    font.setHintingPreference(QFont::PreferNoHinting);
    return font;
}

// Everything but "left" and "right" is centred, a missing "align" too.
Qt::AlignmentFlag alignmentOf(const Layer &layer)
{
    const QString align = layer.value("align");
    return align == "left" ? Qt::AlignLeft : align == "right" ? Qt::AlignRight : Qt::AlignHCenter;
}

/// From 0 to 1 and back while the frames run once, a little later for each next one of a row.
qreal swing(qreal frame, qreal delay)
{
    // The negative half of the sine is cut to 0, so a thing moves for half of the round and rests
    // for the other half. Without delay it is highest at frame 3 and down again at 6; with a delay
    // of 0.25 it is highest at frame 6. The sine repeats, so the last frame runs smoothly into the
    // first.
    return std::max(0.0, std::sin(2 * std::numbers::pi * (frame / kFrames - delay)));
}

} // namespace

// All colours are derived from "frame" and "deep". The edge stays invalid in every state, so
// tile() draws no outline, and pressing swaps the roles: a white face with its content in the
// frame's colour.
PicturePainter::TileLook PicturePainter::barTileLook() const
{
    const QColor frame = m_skin.colour(u"frame");
    const QColor deep = m_skin.colour(u"deep");
    const QColor up = mixed(frame, Qt::white, 0.15);
    switch (m_recipe.state) {
    case Recipe::Over:
        return {mixed(up, Qt::white, 0.12), deep, Qt::white, {}};
    case Recipe::Down:
        return {Qt::white, deep, frame, {}};
    case Recipe::Disabled:
        return {mixed(frame, Qt::white, 0.06), mixed(deep, frame, 0.5), mixed(frame, Qt::white, 0.45), {}};
    case Recipe::Up:
        break;
    }
    return {up, deep, Qt::white, {}};
}

PicturePainter::TileLook PicturePainter::tileLook(const Layer &layer) const
{
    if (layer.has("bar"))
        return barTileLook();
    // Both words are asked for before the disabled look returns; otherwise a disabled tile with
    // "go" would list it in Layer::unused(). "go" wins when both are there.
    const bool main = layer.has("go");
    const bool record = layer.has("record");
    const QColor ink = m_skin.colour(u"ink");
    if (m_recipe.state == Recipe::Disabled)
        return {m_skin.colour(u"off"), m_skin.colour(u"off-lip"), m_skin.colour(u"off-text"), {}};
    if (main || record) {
        const QColor face = m_skin.colour(main ? u"go" : u"recording");
        const QColor lip = m_skin.colour(main ? u"go-lip" : u"recording-lip");
        const QColor content = main ? ink : QColor(Qt::white);
        if (m_recipe.state == Recipe::Over)
            return {mixed(face, Qt::white, main ? 0.35 : 0.12), lip, content, {}};
        return {m_recipe.state == Recipe::Down ? mixed(face, lip, 0.35) : face, lip, content, {}};
    }
    // Only the plain tile has an outline. When it is down, one colour serves as lip and edge, and
    // the edge is 2.5 wide instead of the usual 1.5.
    if (m_recipe.state == Recipe::Down)
        return {m_skin.colour(u"chosen"), m_skin.colour(u"chosen-edge"), ink, m_skin.colour(u"chosen-edge"), 2.5};
    const QColor line = m_skin.colour(u"line");
    return {m_recipe.state == Recipe::Over ? m_skin.colour(u"tint") : QColor(Qt::white), line, ink, line};
}

// Two rounded rectangles of the same size lie over each other, the lip first and the face shifted
// up on it. Colours given by the layer replace those of the state, so they stay the same in all
// states.
void PicturePainter::tile(const Layer &layer, const QRectF &place)
{
    TileLook look = tileLook(layer);
    if (const QColor face = colour(layer, "face", {}); face.isValid())
        look.face = face;
    // A lip colour of its own also gives the tile an outline, even where its look has none.
    if (const QColor lip = colour(layer, "lip", {}); lip.isValid()) {
        look.lip = lip;
        look.edge = lip;
    }
    const qreal lip = m_skin.lip;
    const QRectF lower = place.adjusted(0, lip, 0, 0);
    // With a lip of 4 and a place from 0 to 44, the lower shape goes from 4 to 44 and the face
    // from 0 to 40. When down, the face goes from 3 to 43, so that 1 unit of lip still shows.
    const QRectF face = lower.translated(0, m_recipe.state == Recipe::Down ? -1 : -lip);
    // Without a radius of its own, a small tile is held to 0.36 of its shorter side: 44x44 gets at
    // most 15.84, however large the skin's radius is.
    const qreal radius = layer.has("round")
        ? face.height() / 2
        : layer.number("radius", std::min(m_skin.tileRadius, 0.36 * std::min(place.width(), place.height())));
    roundRect(lower, radius, look.lip);
    roundRect(face, radius, look.face);
    if (look.edge.isValid())
        outline(face, radius, look.edge, look.edgeWidth);
    tileContent(layer, face, look.content);
    // Later layers are placed on the face and not on the whole place, so they sink with it when
    // the tile is down.
    m_ground = face;
}

/// An icon, a text, or both side by side; with "stack" the icon stands above the text.
void PicturePainter::tileContent(const Layer &layer, const QRectF &face, const QColor &colour)
{
    const QString before = layer.value("icon");
    const QString after = layer.value("after");
    // The face is shorter than the place by the lip; adding it gives the outer measure back. A
    // 44x44 tile thus gets a lone icon of 28 or a stacked one of 18, in every state.
    const qreal whole = std::min(face.width(), face.height() + m_skin.lip);
    const bool stack = layer.has("stack");
    const qreal iconSize = layer.number("iconsize",
        stack                      ? std::round(whole * 0.42)
            : layer.text.isEmpty() ? std::round(whole * 0.635)
                                   : 24);
    const QFont font = fontOf(layer, whole < 40 ? 15 : 18);
    const Qt::AlignmentFlag align = alignmentOf(layer);

    if (stack) {
        const qreal textHeight = font.pixelSize() * 1.35 * (layer.text.count(u'\n') + 1);
        // Icon and text are centred as one block; each line of text counts 1.35 times the font's
        // size.
        const qreal top = face.center().y() - (iconSize + textHeight) / 2;
        drawIcon(before, {face.center().x() - iconSize / 2, top, iconSize, iconSize}, colour);
        write(layer.text, {face.x() + 8, top + iconSize, face.width() - 16, textHeight}, font, colour);
        return;
    }

    // Without text there is no gap, so that a lone icon stands exactly in the middle.
    const qreal gap = layer.text.isEmpty() ? 0 : 8;
    const qreal textWidth = layer.text.isEmpty() ? 0 : QFontMetricsF(font).size(0, layer.text).width();
    // With an icon of 24, a gap of 8 and a text of 60 the row is 92 wide. On a face from 0 to 120
    // it starts at 14, and the text at 46.
    const qreal width = textWidth + (before.isEmpty() ? 0 : iconSize + gap) + (after.isEmpty() ? 0 : iconSize + gap);
    qreal x = align == Qt::AlignLeft ? face.x() + 18 : face.center().x() - width / 2;
    // A centred row that begins less than 4 units from the left edge is as close to the right one,
    // so one test covers both sides.
    if (x < face.x() + 4 && !layer.text.isEmpty())
        m_recipe.problems += "no room for \"" + layer.text + u'"';
    // Each call moves x on by the part and the gap, so the calls must come in the order from left
    // to right.
    const auto place = [&](qreal part) {
        const QRectF rect(x, face.center().y() - iconSize / 2, part, iconSize);
        x += part + gap;
        return rect;
    };
    if (!before.isEmpty())
        drawIcon(before, place(iconSize), colour);
    if (!layer.text.isEmpty())
        write(layer.text, place(textWidth), font, colour);
    if (!after.isEmpty())
        drawIcon(after, place(iconSize), colour);
}

/// A box to tick; it is ticked when down.
void PicturePainter::tick(const Layer &layer, const QRectF &place)
{
    Q_UNUSED(layer)
    const qreal size = place.width();
    // The state alone decides how the box looks; of the place, the width gives every measure, so a
    // square is expected.
    const qreal width = size < 24 ? 2 : 2.5;
    const qreal radius = size * 0.27;
    const bool ticked = m_recipe.state == Recipe::Down;
    const QColor edge = m_skin.colour(m_recipe.state == Recipe::Disabled ? u"off-lip" : u"frame");
    const QRectF square = place.adjusted(0.5, 0.5, -0.5, -0.5);
    // A ticked box is filled with the colour of its edge, so that the white tick stands out on it.
    roundRect(square, radius, ticked ? edge : m_skin.colour(m_recipe.state == Recipe::Over ? u"tint" : u"white"));
    outline(square, radius, edge, width);
    if (!ticked)
        return;
    // The corners of the tick are shares of the size: in a box of 20 they lie at (5, 10.4), (8.6,
    // 14) and (15.2, 6.8).
    const QPointF corner = place.topLeft();
    m_painter.setPen(QPen(Qt::white, size * 0.13, Qt::SolidLine, Qt::RoundCap, Qt::RoundJoin));
    m_painter.drawPolyline(QPolygonF{
        corner + QPointF(0.25, 0.52) * size, corner + QPointF(0.43, 0.7) * size, corner + QPointF(0.76, 0.34) * size});
}

/// Paper with its shadow, which lies within the place, and with a head when one is asked for.
void PicturePainter::sheet(const Layer &layer, const QRectF &place)
{
    const bool popup = layer.has("popup");
    const qreal depth = layer.has("flat") ? 0 : popup ? 12 : 7;
    const qreal radius = layer.number("radius", popup ? m_skin.popupRadius : m_skin.sheetRadius);
    // The shadow needs more room below than above. A depth of 7 takes 7 from each side, 4 from the
    // top and 10 from the bottom, so a place of 100x100 holds paper of 86x86. Rounding keeps the
    // edges on whole units.
    const QRectF paper = place.adjusted(depth, std::ceil(depth / 2), -depth, -std::floor(depth * 1.5));
    const QColor fill = colour(layer, "fill", "paper");
    if (depth > 0)
        shadow(paper, radius, depth);
    roundRect(paper, radius, fill);
    if (const qreal head = layer.number("head", 0); head > 0) {
        // The head is the whole paper again, clipped to its upper part, so its corners follow the
        // paper's and its lower edge is straight. Without the restore the clip would cut off all
        // that is drawn later.
        m_painter.save();
        m_painter.setClipRect(QRectF(paper.topLeft(), QSizeF(paper.width(), head)));
        roundRect(paper, radius, colour(layer, "headfill", "tint"));
        m_painter.restore();
        m_painter.fillRect(QRectF(paper.x(), paper.y() + head - 1.5, paper.width(), 1.5), m_skin.colour(u"line"));
    }
    // The outline comes last, or the head would cover part of it.
    outline(paper, radius, colour(layer, "line", "line"), layer.number("width", 1.5));
}

// Neither colour has a default, so a box with no "fill" and no "line" draws nothing; "width" is
// asked for only where there is a line.
void PicturePainter::box(const Layer &layer, const QRectF &place)
{
    const qreal radius = layer.has("round") ? std::min(place.width(), place.height()) / 2 : layer.number("radius", 0);
    if (const QColor fill = colour(layer, "fill", {}); fill.isValid())
        roundRect(place, radius, fill);
    if (const QColor line = colour(layer, "line", {}); line.isValid())
        outline(place, radius, line, layer.number("width", 1.5));
}

/// What somebody says, on the left or on the right side; with "point" it points at him.
void PicturePainter::bubble(const Layer &layer, const QRectF &place)
{
    const bool right = layer.has("right");
    // Without a side the problem is noted and the bubble is drawn as a left one.
    if (!right && !layer.has("left"))
        m_recipe.problems += "a bubble is left or right";
    const QColor face(right ? 0xCDEAFB : 0xE1E8EB);
    const QColor lip(right ? 0x8FC4E2 : 0xB9C6CC);
    const qreal tip = layer.has("point") ? 14 : 0;
    // The body gives up 14 units on the side of the tip and 3 below, where the lip shows.
    const QRectF body = place.adjusted(right ? 0 : tip, 0, right ? -tip : 0, -3);
    roundRect(body.translated(0, 3), 16, lip);
    roundRect(body, 16, face);
    if (tip == 0)
        return;
    // The tip begins 1 unit inside the body, so that no seam shows between the two.
    const qreal root = right ? body.right() - 1 : body.left() + 1;
    const qreal middle = body.center().y();
    // No pen or brush is set here: the tip takes what is set after the body was drawn, so nothing
    // that changes them may come in between.
    m_painter.drawPolygon(
        QPolygonF{{root, middle - 10}, {right ? place.right() : place.left(), middle}, {root, middle + 10}});
}

/// A bar that is filled so many percent, from the left or, when it is upright, in steps from below.
void PicturePainter::gauge(const Layer &layer, const QRectF &place)
{
    const qreal part = layer.number("part", 100) / 100;
    const QColor fill = colour(layer, "fill", "go");
    const QColor ground = colour(layer, "ground", "line");
    if (place.height() > place.width()) {
        // A step takes 8 units, 5.5 of bar and 2.5 of gap. A height of 80 has 10 steps, and at 40
        // percent the lower 4 are lit.
        const int steps = int(place.height() / 8);
        for (int i = 0; i < steps; ++i) {
            const bool lit = i < std::round(steps * part);
            // The colour goes by the step's own height, not by how much is lit: of 10 steps the
            // lower 6 are "translation", the next 3 "gold" and the top one "wrong".
            const QColor level = m_skin.colour(i < steps * 0.6 ? u"translation"
                    : i < steps * 0.85                         ? u"gold"
                                                               : u"wrong");
            roundRect({place.x(), place.bottom() - 8 * (i + 1) + 2.5, place.width(), 5.5}, 2.5, lit ? level : ground);
        }
        return;
    }
    const qreal radius = place.height() / 2;
    roundRect(place, radius, ground);
    if (part <= 0)
        return;
    // The bar is never narrower than it is high, or its round ends would not fit: 5 percent of
    // 200x20 is drawn 20 wide, not 10.
    const QRectF bar(place.topLeft(), QSizeF(std::max(place.width() * part, place.height()), place.height()));
    const qreal lip = layer.has("lip") ? 3 : 0;
    if (lip > 0)
        roundRect(bar, radius, mixed(fill, m_skin.colour(u"ink"), 0.18));
    // The radius shrinks by half the lip to stay half the height: a bar of 20 with a lip is 17
    // high here, with a radius of 8.5.
    roundRect(bar.adjusted(0, 0, 0, -lip), radius - lip / 2, fill);
    QColor light(Qt::white);
    light.setAlphaF(0.45F);
    // The streak of light is left out where the bar is too low for it or consists of its round
    // ends only.
    if (bar.height() >= 14 && bar.width() > 2 * radius)
        roundRect({bar.x() + radius * 0.6, bar.y() + 4, bar.width() - radius * 1.2, 3}, 1.5, light);
}

/// The dots of a count-down: one goes every 12 units.
void PicturePainter::dots(const Layer &layer, const QRectF &place)
{
    const QColor fill = colour(layer, "fill", "gold");
    // A dot is 9 wide and is drawn only if it fits whole, so a width of 120 holds 10 dots and one
    // of 108 holds 9.
    for (qreal x = place.x(); x + 9 <= place.right(); x += 12)
        roundRect({x, place.y(), 9, place.height()}, 4, fill);
}

/// A small disc with a ring for right or a cross for wrong.
void PicturePainter::mark(const Layer &layer, const QRectF &place)
{
    const bool right = layer.has("right");
    if (!right && !layer.has("wrong"))
        m_recipe.problems += "a mark is right or wrong";
    const qreal size = place.width();
    const QPointF middle = place.center();
    // Disabled changes only the disc's colour; ring or cross still tells right from wrong. Without
    // either word it is a cross.
    const QString fill = m_recipe.state == Recipe::Disabled ? "#6E7F87" : right ? "right" : "wrong";
    roundRect(place, size / 2, m_skin.colour(fill));
    m_painter.setPen(QPen(Qt::white, size * 0.133, Qt::SolidLine, Qt::RoundCap));
    m_painter.setBrush(Qt::NoBrush);
    if (right) {
        m_painter.drawEllipse(middle, size * 0.227, size * 0.227);
        return;
    }
    // Each arm reaches a sixth of the size from the middle both ways, so 5 units on a disc of 30.
    const QPointF arm(size / 6, size / 6);
    const QPointF other(size / 6, -size / 6);
    m_painter.drawLine(middle - arm, middle + arm);
    m_painter.drawLine(middle - other, middle + other);
}

// The icon's name is the first bare word nobody has asked for; a stroke of 0 leaves the thickness
// to drawIcon().
void PicturePainter::icon(const Layer &layer, const QRectF &place)
{
    const QColor ink = colour(layer, "colour", m_recipe.state == Recipe::Disabled ? "off-text" : "ink");
    drawIcon(layer.name(), place, ink, layer.number("stroke", 0));
}

/// A drawing of the stock; the middle level has its own where there is one called "…-mid". With "cover" it fills the
/// place, with "skinned" it takes the level's colours. "subject" gives the sky a little of a subject's colour.
void PicturePainter::symbol(const Layer &layer, const QRectF &place)
{
    SymbolColouring colouring;
    if (layer.has("skinned"))
        colouring.swaps = m_skin.fromElementary();
    if (const QColor subject = colour(layer, "subject", {}); subject.isValid()) {
        const QColor sky = m_skin.colour(u"sky");
        // QColor::name() writes small letters, hence the change to capitals for the key. This
        // comes after the skin's swaps, which would otherwise overwrite it.
        colouring.swaps.insert(sky.name().toUpper(), mixed(sky, subject, 0.12).name());
    }
    // "cover" and "skinned" must be asked for before name(), which takes the first bare word not
    // yet used; "symbol cover medal" would otherwise look for a symbol called "cover".
    const bool cover = layer.has("cover");
    QString name = layer.name();
    if (m_skin.level == Skin::Middle && m_symbols.has(name + "-mid"))
        name += "-mid";
    if (m_symbols.has(name))
        m_symbols.draw(&m_painter, name, place, colouring, cover);
    else
        m_recipe.problems += "no symbol " + name;
}

/// Lettering; "rim" puts a white edge of that width around it, "bolder" thickens it.
void PicturePainter::text(const Layer &layer, const QRectF &place)
{
    const QFont font = fontOf(layer, 24);
    const QColor ink = colour(layer, "colour", "ink");
    const qreal rim = layer.number("rim", 0);
    const qreal bolder = layer.number("bolder", 0);
    const Qt::AlignmentFlag align = alignmentOf(layer);
    // Plain text is left to write(); only a rim or thickening needs the letters as a path.
    if (rim + bolder == 0) {
        write(layer.text, place, font, ink, align);
        return;
    }
    const QFontMetricsF metrics(font);
    const QStringList lines = layer.text.split(u'\n');
    const qreal lineHeight = font.pixelSize() * 1.25;
    // The baselines spread evenly around the middle: two lines of 24 pixels around 50 are 30
    // apart, at 43.52 and 73.52.
    qreal base = place.center().y() - (lines.size() - 1) * lineHeight / 2 + font.pixelSize() * 0.355;
    QPainterPath letters;
    // With the default odd-even rule, places where letters overlap would become holes.
    letters.setFillRule(Qt::WindingFill);
    for (const QString &line : lines) {
        const qreal free = place.width() - metrics.horizontalAdvance(line);
        if (free < 0)
            m_recipe.problems += "no room for \"" + line + u'"';
        // In a place of 100 a line of 60 leaves 40 free. With a rim of 3 it starts at 3 on the
        // left, 37 on the right and 20 in the middle, so the rim stays inside.
        const qreal x = align == Qt::AlignLeft ? rim : align == Qt::AlignRight ? free - rim : free / 2;
        letters.addText(QPointF(place.x() + x, base), font, line);
        base += lineHeight;
    }
    const auto stroke = [&](const QColor &colour, qreal width) {
        m_painter.strokePath(letters, QPen(colour, width, Qt::SolidLine, Qt::RoundCap, Qt::RoundJoin));
    };
    // Half of a stroke falls inside the letter, hence the doubled rim. A rim of 3 with 2 bolder
    // needs a pen of 8: it reaches 4 out, the ink covers 1 of that, and 3 stay visible. The rim
    // must come first, or it would cover the ink.
    if (rim > 0)
        stroke(colour(layer, "rimcolour", "white"), 2 * rim + bolder);
    if (bolder > 0)
        stroke(ink, bolder);
    m_painter.fillPath(letters, ink);
}

/// A word in letter tiles. With "frame", which counts from 1 to 12, they hop one after the other; with "arc" they stand
/// on a wide bow.
void PicturePainter::letters(const Layer &layer, const QRectF &place)
{
    // At least 1, so that an empty text doesn't divide by zero.
    const qreal count = std::max<qsizetype>(layer.text.size(), 1);
    const qreal pitch = place.width() / count;
    // Blanks count for the pitch and leave a gap. "HELLO" in 240x50 has a pitch of 48 and tiles of
    // 44.16.
    const qreal size = std::min(pitch * 0.92, place.height() * 0.92);
    const qreal lip = size * 0.1;
    const qreal radius = size * 0.22;
    const qreal frame = layer.number("frame", 0);
    const QFont font = fontOf(layer, int(size * 0.62));
    // The radius grows with the pitch, so each tile is turned about 2.6 degrees further than the
    // one before, whatever the size.
    const qreal bow = layer.has("arc") ? pitch * 22.4 : 0; ///< its radius
    const QColor chosen = m_skin.colour(u"chosen");
    const struct {
        QColor face;
        QColor lip;
    } looks[] = {{m_skin.colour(u"go"), m_skin.colour(u"go-lip")}, {Qt::white, m_skin.colour(u"line")},
        {0xF58A6E, 0xC8553A}, {chosen, mixed(chosen, m_skin.colour(u"chosen-edge"), 0.46)}};
    int tiles = 0;
    for (int i = 0; i < layer.text.size(); ++i) {
        if (layer.text.at(i) == u' ')
            continue;
        // Only drawn tiles are counted, so a blank doesn't skip a colour; the fifth tile has the
        // first one's again.
        const auto &look = looks[tiles++ % 4];
        // The hop uses the height left above the tile. Of five letters the third has a delay of
        // 0.25 and is highest at frame 6.
        const qreal lift = frame > 0 ? (place.height() - size - lip) * swing(frame, i / count / 1.6) : 0;
        const qreal aside = (i + 0.5) * pitch - place.width() / 2;
        // This is the usual approximation of a flat circle: with a pitch of 48 the radius is
        // 1075.2, and a tile 96 from the middle hangs 4.3 lower.
        const qreal drop = bow > 0 ? aside * aside / (2 * bow) : 0;
        const QRectF face(-size / 2, -size / 2, size, size);
        m_painter.save();
        // The origin moves to the tile's middle so that the rotation turns the tile about itself;
        // save and restore keep the turns from adding up.
        m_painter.translate(
            place.center().x() + aside, (bow > 0 ? place.top() + drop : place.bottom() - size - lip - lift) + size / 2);
        if (bow > 0)
            m_painter.rotate(qRadiansToDegrees(aside / bow));
        roundRect(face.translated(0, lip), radius, look.lip);
        roundRect(face, radius, look.face);
        write(layer.text.mid(i, 1), face, font, m_skin.colour(u"ink"));
        m_painter.restore();
    }
}

/// Sound as a row of bars that swell one after the other; "frame" counts from 1 to 12.
void PicturePainter::waves(const Layer &layer, const QRectF &place)
{
    const QColor fill = colour(layer, "fill", "go");
    const qreal frame = layer.number("frame", 1);
    const int count = int(layer.number("count", 9));
    const qreal pitch = place.width() / count;
    for (int i = 0; i < count; ++i) {
        // A resting bar keeps a quarter of the height. The delays spread over the whole round, so
        // the wave runs on from frame 12 to frame 1.
        const qreal height = place.height() * (0.25 + 0.75 * swing(frame, qreal(i) / count));
        roundRect(
            {place.x() + pitch * (i + 0.2), place.center().y() - height / 2, pitch * 0.6, height}, pitch * 0.3, fill);
    }
}
