/*
 * Several effects are started together on plain items, and the test checks the order in which they
 * end and how they leave those items. Each handler pushes a name into the list on the root item,
 * which the test polls until the slowest effect has reported.
 */
#include "support/MovedClock.h"
#include "support/Window.h"

#include <gtest/gtest.h>

TEST(EffectAnimation, EachEffectLeavesItsTargetAsItShouldAndTellsOfItsEnd)
{
    // effectStop comes first, while nothing is running yet. The two flips overlap on different
    // items, and card is flipped and zoomed at once.
    Window window(R"(
import learningtools.controls
        Item {
            property var ends: []
            width: 400
            height: 300
            EffectAnimation {
                id: effects
                onFlipEnd: parent.ends.push("flip")
                onZoomEnd: parent.ends.push("zoom")
                onPostItEvent: parent.ends.push("post-it")
            }
            FadeDisplay { id: display; duration: 100; yTo: 7; onFadeEndEvent: parent.ends.push("fade") }
            Item { id: card; width: 100; height: 100 }
            Item { id: other; width: 100; height: 100 }
            Item { id: note; width: 100; height: 100 }
            Item { id: page; opacity: 0 }
            Component.onCompleted: {
                effects.effectStop()
                effects.flipPlay(card)
                effects.flipPlay(other)
                effects.zoomPlay(card)
                effects.zoomReversePlay(other)
                effects.postIt(note)
                display.fadeMoveStart(page)
            }
            function state() { return [card.scale, other.scale, note.opacity, page.opacity, page.y] }
        })");
    const auto ends = [&] { return window.root().property("ends").toStringList(); };
    EXPECT_TRUE(waitUntil([&] { return ends().contains("post-it"); }));
    // Each flip tells of its own end, but the two zooms share a single one.
    EXPECT_EQ(ends(), QStringList({"fade", "zoom", "flip", "flip", "post-it"}));
    QVariant state;
    QMetaObject::invokeMethod(&window.root(), "state", Q_RETURN_ARG(QVariant, state));
    // zoomPlay leaves card at full size and zoomReversePlay leaves other at half. The note has
    // faded out, and the page has faded in and moved to the yTo of 7.
    EXPECT_EQ(state.toList(), QVariantList({1, 0.5, 0, 1, 7}));
}
