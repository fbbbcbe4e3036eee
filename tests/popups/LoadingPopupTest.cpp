#include "popups/LoadingPopup.h"
#include "popups/Shown.h"
#include "support/MovedClock.h"

#include <gtest/gtest.h>

TEST(ProgressLoading, TellsHowMuchOfTheFileIsThere)
{
    struct Case {
        int received, size;
        double gauge;
        const char *text;
    };
    ProgressLoading loading;
    for (const auto &[received, size, gauge, text] :
        {Case{0, 0, 0, ""}, {5, 0, 0, ""}, {15, 100, 15, ""}, {16, 100, 16, "16%"}, {399, 1000, 39.9, "39%"},
            {40, 100, 40, "Processing 40%"}, {150, 100, 100, "Processing 100%"}}) {
        loading.setFileStatus(received, size);
        EXPECT_DOUBLE_EQ(loading.gauge(), gauge);
        EXPECT_EQ(loading.progress(), text);
    }
}

TEST(LoadingPopup, ShowsTheViewThatItIsGivenWhileItIsOpen)
{
    Shown shown;
    LoadingPopup popup;
    int closed = 0;
    QObject::connect(&popup, &LoadingPopup::ProgressPopupClose, [&] { ++closed; });
    popup.loading()->setTotalCount(10);
    EXPECT_EQ(popup.loading()->totalCount(), 0);
    popup.show(Popup::Owner::Application);
    EXPECT_TRUE(shown.shows("labMessage"));

    popup.setLoading(std::make_unique<ProgressLoading>());
    popup.loading()->setTotalCount(10);
    popup.loading()->setReceiveCount(3);
    shown.picture();
    EXPECT_FALSE(shown.shows("labMessage"));
    EXPECT_EQ(shown.item("lblCount")->property("text"), "3/10");
    shown.pressIn("lblCount");
    EXPECT_FALSE(popup.isOpen());
    EXPECT_EQ(closed, 1);
}

TEST(LoadingPopup, OfSeveralOnlyTheNewestIsSeen)
{
    Shown shown;
    LoadingPopup saving, fetching;
    fetching.setLoading(std::make_unique<ProgressLoading>());
    const auto look = [&] {
        shown.picture();
        return std::pair(shown.shows("labMessage"), shown.shows("lblCount"));
    };
    saving.show(Popup::Owner::Application);
    fetching.show(Popup::Owner::Application);
    EXPECT_EQ(look(), std::pair(false, true));
    fetching.close();
    EXPECT_EQ(look(), std::pair(true, false));
}

TEST(Loading, OffersToCloseOnlyAfterALongWaitThatSomebodyWatches)
{
    MovedClock clock;
    Loading loading;
    clock.advance(60'000);
    EXPECT_FALSE(loading.hasCloseButton());
    loading.resetCloseTimeout();
    clock.advance(29'000);
    loading.resetCloseTimeout();
    clock.advance(29'000);
    EXPECT_FALSE(loading.hasCloseButton());
    clock.advance(1000);
    EXPECT_TRUE(loading.hasCloseButton());
}
