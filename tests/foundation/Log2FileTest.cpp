#include "foundation/Log2File.h"

#include "foundation/Storage.h"
#include "foundation/UtilApi.h"
#include "support/MovedClock.h"

#include <QFile>

#include <gtest/gtest.h>

namespace
{

struct LogTest : testing::Test {
    LogTest()
    {
        log.logWriteEventDispatcher().listen(
            LogWriteEvent::LOG_WRITE, &owner, [this](LogWriteEvent &event) { batches.append(event.acLogData); });
    }
    static QByteArray fileOf(const char *date)
    {
        QFile file(applicationStorageFolder() + "/log/" + date + "_log");
        return file.open(QIODevice::ReadOnly) ? file.readAll() : QByteArray("no file");
    }

    MovedClock clock{QDateTime(QDate(2026, 3, 2), QTime(23, 59, 58))};
    Log2File &log = Log2File::getInstance();
    QObject owner;
    QList<QStringList> batches;
};

} // namespace

TEST_F(LogTest, LinesGoToTheFileOfTheirDayAndDebugLinesOnlyToTheBatch)
{
    log.logging("a.B", Log2File::INFO, "{0} of {1}, {0}, {2}", "{1}", 2);
    log.logging("a.B", Log2File::DEBUG, "hidden");
    clock.advance(3000);
    log.error("a.B", "lost");
    EXPECT_EQ(fileOf("2026-03-02"), "[INFO ][23:59:58][a.B]2 of 2, 2, {2} \r\n");
    EXPECT_EQ(fileOf("2026-03-03"), "[ERROR][00:00:01][a.B]Error:lost \r\n");
    ASSERT_EQ(batches.size(), 1);
    EXPECT_EQ(batches.first().size(), 3);
    EXPECT_EQ(batches.first().at(1), "[DEBUG][23:59:58][a.B]hidden ");
}

TEST_F(LogTest, ABatchHoldsTheLatestLinesOnceAlsoWhenItsListenerFails)
{
    log.logWriteEventDispatcher().listen(LogWriteEvent::LOG_WRITE, &owner, [this](LogWriteEvent &) {
        log.error("listener", "again");
        throw std::runtime_error("nobody may hear of this");
    });
    for (int i = 0; i < 301; ++i)
        log.logging("test", Log2File::WARN, QString::number(i));
    log.error("test", std::runtime_error("broken"));
    ASSERT_EQ(batches.size(), 1);
    EXPECT_EQ(batches.first().size(), 300);
    EXPECT_TRUE(batches.first().first().contains("]2 ")) << qPrintable(batches.first().first());
    EXPECT_TRUE(batches.first().last().contains("ERROR:broken\r\nSTACKTRACE:"));
    log.insertDBLog("plain");
    ASSERT_EQ(batches.size(), 2);
    EXPECT_EQ(batches.last().size(), 2); // the listener's error and the plain text
    EXPECT_EQ(batches.last().last(), "plain");
}

TEST_F(LogTest, TracesAreWrittenForTheirTagAndForErrors)
{
    UtilApi::LOG_TAG = "MAIN";
    UtilApi::tracelog("MAIN");
    UtilApi::tracelog("OTHER", "x");
    UtilApi::tracelog("MAIN", "rate:", 0.8);
    EXPECT_EQ(fileOf("2026-03-02"), "[INFO ][23:59:58][UtilApi] rate: 0.8 \r\n");
    UtilApi::LOG_TAG.clear();
    UtilApi::tracelog("ERROR", "x");
    EXPECT_TRUE(batches.value(0).last().endsWith("[UtilApi] x "));
}
