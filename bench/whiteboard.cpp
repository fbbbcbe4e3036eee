/*
 * Measures how fast the whiteboard follows the pen and how fast it undoes a step when 500 strokes
 * are on it. Strokes are computed from their number, so each run draws the same ones. They go in
 * through the board's press, move and release, and a drawn frame ends each measured step. The pen
 * is compared with an empty board, the undo with painting all strokes into an image.
 */
#include "Frames.h"
#include "Timing.h"

#include "whiteboard/Board.h"

#include <QGuiApplication>
#include <QPainter>

#include <cmath>

namespace
{

constexpr int Strokes = 500;
constexpr int Points = 60;

/// A wave somewhere on the board.
QPolygonF stroke(int number)
{
    QPolygonF points;
    // Stroke 0 starts at (0, 15), stroke 1 at (37, 68). A wave is 147.5 wide and swings by 12, so
    // all stay within 995 by 632.
    for (int i = 0; i < Points; ++i)
        points.append({number * 37 % 800 + i * 2.5, number * 53 % 600 + 15 + 12 * std::sin(i / 4.0)});
    return points;
}

void draw(DigitalBoard &board, int strokes)
{
    for (int i = 0; i < strokes; ++i) {
        const QPolygonF points = stroke(i);
        board.press(points.first());
        for (const QPointF point : points)
            board.move(point);
        board.release(points.last());
    }
}

constexpr const char *Page = R"(
    import learningtools.whiteboard
    Item { id: page; property Board board; width: 995; height: 632; BoardView { board: page.board } })";

/// A move of the pen and the frame that shows it.
double following(int strokes)
{
    Board board;
    Frames frames(Page, {{"board", QVariant::fromValue(&board)}});
    board.runCommand(SPGCommand(SPGCommandEnums::StartPaintBoard));
    draw(*board.digitalBoard(), strokes);
    // Draws the old strokes before the clock starts, so that the first move does not pay for them.
    frames.draw();
    // The pen is not lifted again, so one stroke grows with each move. After 300 moves of 3 it is
    // at 910, still on the board.
    board.digitalBoard()->press({10, 10});
    double x = 10;
    return medianMicroseconds(300, [&] {
        x += 3;
        board.digitalBoard()->move({x, 10});
        frames.draw();
    });
}

} // namespace

int main(int argc, char **argv)
{
    qputenv("QT_QPA_PLATFORM", "offscreen");
    QQuickWindow::setGraphicsApi(QSGRendererInterface::Software);
    const QGuiApplication application(argc, argv);
    report("a line that follows, among 500 strokes", following(Strokes), following(0));

    Board board;
    Frames frames(Page, {{"board", QVariant::fromValue(&board)}});
    board.runCommand(SPGCommand(SPGCommandEnums::StartPaintBoard));
    draw(*board.digitalBoard(), Strokes);
    // Each run undoes one step more, so the board stays nearly full over the 15 runs.
    const double undo = medianMicroseconds(15, [&] {
        board.digitalBoard()->drawUndo();
        frames.draw();
    });
    QImage picture(995, 632, QImage::Format_ARGB32_Premultiplied);
    const double bare = medianMicroseconds(15, [&] {
        picture.fill(Qt::transparent);
        // Ends with each run, before the picture is filled again.
        QPainter painter(&picture);
        painter.setRenderHint(QPainter::Antialiasing);
        painter.setPen(QPen(Qt::red, 5, Qt::SolidLine, Qt::RoundCap, Qt::RoundJoin));
        for (int i = 0; i < Strokes; ++i)
            painter.drawPolyline(stroke(i));
    });
    report("an undo among 500 strokes", undo, bare);
}
