#include "panels/SoundCheck.h"
#include "support/SoundServer.h"

TEST(SoundCheck, TakesTheMicrophoneThatIsThereWhenHePresses)
{
    if (SoundServer::isMissing())
        GTEST_SKIP();
    const SoundServer server;
    SoundCheck check;
    check.open();
    server.control("unload-module module-sine-source");
    check.pressRecord();
    EXPECT_FALSE(check.isRecording());

    server.control("load-module module-sine-source source_name=headset_microphone");
    check.pressRecord();
    EXPECT_TRUE(check.isRecording());
    EXPECT_TRUE(waitUntil([&] { return check.level() > 0; }));
    check.stop();
}
