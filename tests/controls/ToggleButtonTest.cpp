#include "controls/AutoToggleButtonLogic.h"
#include "foundation/AppDirInfoExtend.h"
#include "foundation/Const.h"
#include "support/MovedClock.h"
#include "support/Pictures.h"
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

TEST(AutoToggleButton, BlinksUnderThePointerToo)
{
    Const::machineEnum = MachineEnums::PC;
    MovedClock clock;
    const QString folder = AppDirInfoExtend::instance().clientData();
    paintPicture(folder + "/up.png", Qt::green);
    paintPicture(folder + "/over.png", Qt::yellow);
    paintPicture(folder + "/down.png", Qt::red);
    Window window(R"(
        import learningtools.controls
        AutoToggleButton {
            property string folder
            imgWidth: 44; imgHeight: 44
            imageUpPath: folder + "/up.png"; imageOverPath: folder + "/over.png"; imageDownPath: folder + "/down.png"
        })",
        {{"folder", folder}});
    window.hover(20, 20);
    EXPECT_EQ(window.colourAt(20, 20), QColor(Qt::yellow));
    QMetaObject::invokeMethod(&window.root(), "startToggle");
    clock.advance(500);
    EXPECT_EQ(window.colourAt(20, 20), QColor(Qt::red));
    window.root().setProperty("imageOverPath", "");
    clock.advance(250);
    EXPECT_EQ(window.colourAt(20, 20), QColor(Qt::green));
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
