#include "whiteboard/Board.h"

#include "popups/Shown.h"
#include "support/MovedClock.h"

#include <gtest/gtest.h>

using enum SPGCommandEnums;

namespace
{

void run(Board &board, SPGCommandEnums command, const QVariant &data = {})
{
    board.runCommand(SPGCommand(command, data));
}

void stroke(DigitalBoard &board, QPointF from, QPointF to)
{
    board.press(from);
    board.move(to);
    board.release(to);
}

/// "line 10,10 50,10" for each drawing.
QStringList drawn(const DigitalBoard &board)
{
    QStringList all;
    for (const Drawing &drawing : board.drawings()) {
        const QStringList names{"typing", "line", "rect", "roundRect", "polygon", "ellipse", "curve"};
        QString one = names.at(int(drawing.type)) + drawing.text;
        for (const QPointF point : drawing.points)
            one += QStringLiteral(" %1,%2").arg(point.x()).arg(point.y());
        all.append(one);
    }
    return all;
}

} // namespace

TEST(Board, DrawsWithEveryTool)
{
    const struct {
        SPGCommandEnums tool;
        QStringList drawings;
    } cases[]{
        {Curve, {"curve 10,10 50,10", "curve 50,60 10,60"}},
        {Rect, {"rect 10,10 50,10", "rect 50,60 10,60"}},
        {RoundRect, {"roundRect 10,10 50,10", "roundRect 50,60 10,60"}},
        {Ellipse, {"ellipse 10,10 50,10", "ellipse 50,60 10,60"}},
        {Line, {"line 10,10 50,60"}},
        {Polygon, {"line 10,10 50,60", "line 50,60 10,99"}},
        {Typing, {"typinghello 10,99"}},
    };
    for (const auto &[tool, drawings] : cases) {
        SCOPED_TRACE(qPrintable(value(tool)));
        Board board;
        run(board, StartPaintBoard);
        run(board, tool);
        DigitalBoard &drawing = *board.digitalBoard();
        stroke(drawing, {10, 10}, {50, 10});
        stroke(drawing, {50, 60}, {10, 60});
        if (tool == Polygon || tool == Typing)
            stroke(drawing, {10, 99}, {10, 99});
        drawing.typedText = "hello";
        drawing.commitText();
        EXPECT_EQ(drawn(drawing), drawings);
    }
}

TEST(Board, TakesBackAndBringsAgain)
{
    Board board;
    DigitalBoard &drawing = *board.digitalBoard();
    const auto dot = [&](double x) { stroke(drawing, {x, 0}, {x, 0}); };
    for (const double x : {1, 2, 3})
        dot(x);
    run(board, Undo);
    run(board, Undo);
    run(board, Redo);
    EXPECT_EQ(drawing.drawings().size(), 2);
    dot(4);
    run(board, Redo); // what was taken back has gone
    EXPECT_EQ(drawn(drawing).last(), "curve 4,0 4,0");
    EXPECT_EQ(drawing.drawings().size(), 3);

    for (const SPGCommandEnums end : {Undo, Clear, Polygon}) {
        run(board, Polygon);
        dot(10);
        ASSERT_TRUE(drawing.preview());
        run(board, end);
        const auto before = drawing.drawings().size();
        dot(20); // begins another line
        EXPECT_EQ(drawing.drawings().size(), before);
    }
}

TEST(Board, KeepsWhatWasTypedUnlessItIsDiscarded)
{
    const struct {
        SPGCommandEnums next;
        QString typed;
        QStringList drawings;
    } cases[]{
        {None, "hello", {"typinghello 10,10"}}, // she types elsewhere
        {Typing, "hello", {"typinghello 10,10"}},
        {Curve, "hello", {"typinghello 10,10"}},
        {None, " ", {}},
        {Curve, "", {}},
        {Clear, "hello", {}},
        {Exit, "hello", {}},
    };
    for (const auto &[next, typed, drawings] : cases) {
        SCOPED_TRACE(qPrintable(value(next) + typed));
        Board board;
        DigitalBoard &drawing = *board.digitalBoard();
        run(board, StartPaintBoard);
        stroke(drawing, {0, 0}, {0, 0});
        run(board, Undo);
        run(board, Typing);
        stroke(drawing, {10, 10}, {10, 10});
        drawing.typedText = typed;
        run(board, next);
        if (next == None)
            stroke(drawing, {50, 60}, {50, 60});
        EXPECT_EQ(drawing.isTyping(), next == None);
        EXPECT_EQ(drawing.typedText, "");
        EXPECT_EQ(drawn(drawing), drawings);
        run(board, Redo);
        EXPECT_EQ(drawing.drawings().size(), next == Clear || next == Exit ? 0 : 1) << "a blank takes nothing's place";
    }
}

namespace
{

/// A page with a button and a tick box below its board.
struct BoardPage : testing::Test {
    BoardPage()
    {
        page.item("page")->forceActiveFocus();
        run(board, Color, 0xFF0000);
        run(board, StartPaintBoard);
    }
    void drag(int fromX, int toX, int y)
    {
        page.press(fromX, y);
        page.hover((fromX + toX) / 2, y);
        page.hover(toX, y);
        page.release(toX, y);
    }
    int count(const char *what) { return page.root().property(what).toInt(); }

    MovedClock clock;
    Board board;
    DigitalBoard &drawing = *board.digitalBoard();
    Shown page{R"(
        id: stage
        property Board board
        property int clicks: 0
        property int keys: 0
        property alias isTicked: box.select
        FocusScope {
            id: sheet
            objectName: "page"
            width: 500
            height: 300
            Keys.onPressed: ++stage.keys
            Keys.onReleased: ++stage.keys
            TileButton { x: 100; y: 100; width: 100; height: 40; onClicked: ++stage.clicks }
            ToggleButton { id: box; x: 300; y: 106 }
            BoardView { board: stage.board }
        })",
        {{"board", QVariant::fromValue(&board)}}, "whiteboard"};
};

} // namespace

TEST_F(BoardPage, LetsPressesThroughButNoStrokes)
{
    page.click(150, 120);
    page.click(314, 120);
    EXPECT_EQ(count("clicks"), 1);
    EXPECT_TRUE(count("isTicked"));
    EXPECT_TRUE(drawing.drawings().isEmpty());
    drag(20, 150, 120);
    drag(110, 190, 120);
    EXPECT_EQ(count("clicks"), 1);
    EXPECT_EQ(drawing.drawings().size(), 2);
    EXPECT_EQ(page.colourAt(60, 120), QColor(0xFF0000));

    run(board, StartWhiteBoard);
    page.click(150, 120);
    run(board, Exit);
    EXPECT_EQ(count("clicks"), 1);
    clock.advance(1000);
    page.click(150, 120);
    EXPECT_EQ(count("clicks"), 2);
}

TEST_F(BoardPage, KeepsTheDrawingWhenItsPageChangesItsSize)
{
    drag(20, 90, 40);
    page.press(20, 60);
    page.hover(90, 60);
    page.item("page")->setWidth(800);
    page.release(90, 60);
    page.item("page")->setVisible(false);
    EXPECT_NE(page.colourAt(50, 40), QColor(0xFF0000));
    page.item("page")->setVisible(true);
    EXPECT_EQ(page.colourAt(50, 40), QColor(0xFF0000));
    EXPECT_EQ(page.colourAt(50, 60), QColor(0xFF0000));
    drag(600, 700, 40);
    EXPECT_EQ(page.colourAt(650, 40), QColor(0xFF0000));
    run(board, Undo);
    EXPECT_NE(page.colourAt(650, 40), QColor(0xFF0000));
    EXPECT_EQ(page.colourAt(50, 40), QColor(0xFF0000));
}

TEST_F(BoardPage, StrokesAreAsSharpWhenThePageIsZoomed)
{
    drag(20, 90, 40);
    page.picture();
    page.item("page")->setTransformOrigin(QQuickItem::TopLeft);
    page.item("page")->setScale(2);
    const QImage zoomed = page.picture();
    page.item("page")->setVisible(false);
    page.item("page")->setVisible(true); // which draws them anew
    EXPECT_EQ(zoomed, page.picture());
}

TEST_F(BoardPage, StrokesLieUnderThePenWhereThePageIsShownSmall)
{
    page.item("page")->setTransformOrigin(QQuickItem::TopLeft);
    page.item("page")->setScale(0.5);
    drag(20, 80, 40);
    EXPECT_EQ(page.colourAt(50, 40), QColor(0xFF0000));
}

TEST_F(BoardPage, TypesAboveStrokesAndKeepsTheKeysToItself)
{
    /// How much of the first letters is seen in each column.
    const auto letters = [this] {
        const QImage picture = page.picture();
        QList<int> columns;
        for (int x = 18; x < 50; ++x) {
            columns.append(0);
            for (int y = 204; y < 236; ++y)
                columns.last() += picture.pixelColor(x, y) == QColor(0xFF0000);
        }
        return columns;
    };
    run(board, Typing);
    page.click(20, 200);
    page.type("lost");
    page.key(Qt::Key_Escape);
    page.click(20, 200);
    page.type("HELLO");
    const QList<int> typed = letters();
    EXPECT_GT(typed.count(0), 2);
    EXPECT_LT(typed.count(0), 30);
    page.key(Qt::Key_Return);
    EXPECT_EQ(letters(), typed);
    EXPECT_EQ(drawn(drawing), QStringList("typingHELLO 20,200"));
    EXPECT_EQ(count("keys"), 0);
    page.key(Qt::Key_A);
    EXPECT_EQ(count("keys"), 2);

    run(board, Curve);
    run(board, Color, 0x0000FF);
    run(board, Thickness, 40);
    drag(10, 90, 220);
    EXPECT_EQ(letters(), typed);
}

TEST_F(BoardPage, ATextStaysWhereTheTutorWritesOnWithoutEnter)
{
    run(board, Typing);
    page.click(20, 200);
    page.type("HELLO");
    page.click(300, 40);
    page.type("YOU");
    run(board, Curve);
    EXPECT_EQ(drawn(drawing), QStringList({"typingHELLO 20,200", "typingYOU 300,40"}));
    EXPECT_EQ(count("keys"), 0);
}

TEST(BoardView, DrawsOnAListAndDoesNotScrollIt)
{
    Board board;
    Shown page(R"(
        id: stage
        property Board board
        property alias scrolled: list.contentY
        Flickable {
            id: list
            width: 500
            height: 300
            contentHeight: 900
            Item { width: 500; height: 900; BoardView { board: stage.board } }
        })",
        {{"board", QVariant::fromValue(&board)}}, "whiteboard");
    run(board, StartPaintBoard);
    page.touch(0, 100, 250);
    for (int y = 240; y > 50; y -= 10)
        page.slide(0, 100, y);
    page.lift(0, 100, 50);
    EXPECT_EQ(page.root().property("scrolled"), 0);
    EXPECT_EQ(board.digitalBoard()->drawings().size(), 1);
    EXPECT_EQ(page.colourAt(100, 150), QColor(0xFFC000));
}
