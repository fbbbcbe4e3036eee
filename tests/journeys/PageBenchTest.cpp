/*
 * Runs the page bench as a process of its own on the offered files, lets a script press a button
 * and save a picture, and checks the exit code and the size of that picture.
 */
#include "journeys/OfferedFiles.h"
#include "journeys/Program.h"
#include "support/MovedClock.h"

#include <QImage>

#include <gtest/gtest.h>

TEST(PageBench, ShowsAPageAloneAndDoesWhatAScriptSays)
{
    const TestAcademy academy;
    offerFiles(academy);
    const QString picture = academy.filesFolder() + "/page.png";
    qputenv("ASAN_OPTIONS", "detect_leaks=0"); // Qt Quick keeps the last window's textures
    const auto bench = startProgram(
        PAGEBENCH, {academy.filesFolder() + "/..", "PAWR", "--script", "press btn_nextStudy; save " + picture});
    ASSERT_TRUE(waitUntil([&] { return bench->state() == QProcess::NotRunning; }));
    EXPECT_EQ(bench->exitCode(), 0);
    EXPECT_EQ(QImage(picture).size(), QSize(1280, 752));
}
