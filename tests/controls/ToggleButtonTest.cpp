#include "controls/AutoToggleButtonLogic.h"
#include "support/MovedClock.h"
#include "support/Window.h"

#include <gtest/gtest.h>

namespace
{

/// When a blinking button turned dark and light again, in milliseconds.
QString turns(AutoToggleButtonLogic &button, MovedClock &clock, int duration)
{
    QStringList turns;
    const qint64 start = clock.milliseconds();
    QObject::connect(&button, &AutoToggleButtonLogic::isDarkChanged, &button,
        [&] { turns.append(QString::number(clock.milliseconds() - start)); });
    clock.advance(duration);
    return turns.join(' ');
}

} // namespace

TEST(AutoToggleButton, BlinksUntilItHasBeenSeenOrIsStopped)
{
    MovedClock clock;
    AutoToggleButtonLogic button;
    button.startToggle();
    EXPECT_EQ(turns(button, clock, 5000), "500 750 1000 1250 1500 1750 2000 2050");

    AutoToggleButtonLogic endless;
    endless.noStop = true;
    endless.startToggle();
    clock.advance(10'000);
    EXPECT_TRUE(endless.isDark());
    endless.stopToggle();
    EXPECT_EQ(turns(endless, clock, 5000), "50");
}

TEST(ToggleButton, ItsClickComesAfterTheTick)
{
    Window window(R"(
        import learningtools.controls
        ToggleButton {
            property string told
            width: 34; height: 34
            label: "낱말"
            onClicked: told += select ? "ticked " : "clear "
        })");
    window.click(17, 17);
    window.click(17, 17);
    window.root().setEnabled(false);
    window.click(17, 17);
    EXPECT_EQ(window.root().property("told"), "ticked clear ");
}
