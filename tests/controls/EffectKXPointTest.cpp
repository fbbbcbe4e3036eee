/*
 * Tables of points are played on the badge's logic alone, to check which mark, sign and digits it
 * picks, where it starts and how far it moves. The last test runs the real QML item in a window
 * and follows it from its place until it is put away.
 */
#include "controls/EffectKXPointLogic.h"
#include "support/Window.h"

#include <QCoreApplication>

#include <gtest/gtest.h>

TEST(EffectKXPoint, ShowsWhatAnAnswerEarnedAndWhereItMoves)
{
    const QString right = "images/common/effect_right.png";
    const QString wrong = "images/common/effect_wrong.png";
    struct Case {
        int points;
        bool wrong;
        bool markOnly;
        QString mark;
        QString numbers; ///< sign and digits, as their pictures are called
        QPointF place;
        int move;
    };
    // All are played at 100, 200. One digit gives x 22.5, which is 77.5 to the left; none, two or
    // three give 6. Points for a right answer start 62 above and move by -30, the rest start 10
    // below and move by 30. The wrong flag turns 7 into minus 7, negative points count as wrong
    // without it, and a wrong 0 shows no number.
    for (const Case &wanted : {
             Case{5, false, false, right, "plus_v2 plus5", {22.5, 138}, -30},
             Case{0, false, false, right, "plus_v2 plus0", {22.5, 138}, -30},
             Case{120, false, false, right, "plus_v2 plus1 plus2 plus0", {6, 138}, -30},
             Case{0, true, false, wrong, "", {6, 210}, 30},
             Case{-12, true, false, wrong, "minus_v2 minus1 minus2", {6, 210}, 30},
             Case{-5, false, false, wrong, "minus_v2 minus5", {22.5, 210}, 30},
             Case{7, true, false, wrong, "minus_v2 minus7", {22.5, 210}, 30},
             Case{7, false, true, right, "", {6, 210}, 30},
         }) {
        SCOPED_TRACE(wanted.points);
        EffectKXPointLogic badge;
        badge.play(100, 200, wanted.points, wanted.wrong, wanted.markOnly);
        EXPECT_EQ(badge.mark, wanted.mark);
        QString numbers = (QStringList(badge.sign) + badge.digits).join(' ');
        EXPECT_EQ(numbers.remove("images/common/pe_").remove(".png"), wanted.numbers);
        EXPECT_EQ(badge.place, wanted.place);
        EXPECT_EQ(badge.move, wanted.move);
    }
}

TEST(EffectKXPoint, LeavesMoreThanThreeDigitsAlone)
{
    EffectKXPointLogic badge;
    bool hasPlayed = false;
    QObject::connect(&badge, &EffectKXPointLogic::played, &badge, [&] { hasPlayed = true; });
    badge.play(0, 0, 1000);
    // The minus sign is not the reason for the refusal: -1000 has four digits of its own.
    badge.play(0, 0, -1000);
    EXPECT_FALSE(hasPlayed);
}

TEST(EffectKXPoint, GoesAwayWhenItHasBeenSeen)
{
    Window window(R"(
        import learningtools.controls
        EffectKXPoint { property bool hasEnded; onEffectEnd: hasEnded = true })");
    // The argument types must match the QML method: typed parameters take int, untyped ones
    // QVariant.
    QMetaObject::invokeMethod(&window.root(), "play", Q_ARG(int, 200), Q_ARG(int, 200), Q_ARG(int, 5),
        Q_ARG(QVariant, false), Q_ARG(QVariant, false));
    // The same 77.5 to the left as for one digit in the table, which puts the middle of the
    // pictures at 200.
    EXPECT_EQ(window.root().x(), 122.5);
    const QQuickItem &pictures = *window.root().childItems().first();
    EXPECT_EQ(pictures.mapToItem(nullptr, {pictures.width() / 2, 0}).x(), 200);
    while (!window.root().property("hasEnded").toBool())
        QCoreApplication::processEvents(QEventLoop::WaitForMoreEvents);
    // Once it has ended, the item is parked far outside the window.
    EXPECT_EQ(window.root().position(), QPointF(-1000, -1000));
}
