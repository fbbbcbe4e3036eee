#include "globals/FileWatcher.h"

#include "foundation/Const.h"
#include "support/MovedClock.h"

#include <QFile>
#include <QTemporaryDir>

#include <gtest/gtest.h>

namespace
{

struct FileWatcherTest : testing::Test {
    void write(const QString &name, qint64 size)
    {
        QFile file(folder.filePath(name));
        ASSERT_TRUE(file.open(QIODevice::WriteOnly));
        file.resize(size);
    }
    void bind(QObject &target, const QString &name, qint64 size)
    {
        watcher.addSetterBy(&target, "objectName", folder.filePath(name), size);
    }

    MovedClock clock;
    QTemporaryDir folder;
    FileWatcher &watcher = FileWatcher::instance();
};

} // namespace

TEST_F(FileWatcherTest, AFileIsGivenAsSoonAsItIsWhole)
{
    QObject first;
    QObject second;
    write("a.png", 100);
    bind(first, "a.png", 100);
    EXPECT_EQ(first.objectName(), folder.filePath("a.png"));
    EXPECT_EQ(watcher.pending(), 0);

    write("b.png", 99);
    bind(first, "b.png", 100);
    bind(second, "c.png", 0);
    clock.advance(2000);
    EXPECT_EQ(first.objectName(), folder.filePath("a.png"));
    write("b.png", 100);
    clock.advance(500);
    EXPECT_EQ(first.objectName(), folder.filePath("b.png"));
    EXPECT_EQ(watcher.pending(), 1);
    clock.advance(28'000);
    EXPECT_EQ(watcher.pending(), 0); // half a minute was too long
    write("c.png", 1);
    clock.advance(1000);
    EXPECT_EQ(second.objectName(), "");
}

TEST_F(FileWatcherTest, ATargetThatHasGoneAndOneWithoutThePropertyHoldNothingUp)
{
    auto gone = std::make_unique<QObject>();
    QObject wrong;
    QObject last;
    bind(*gone, "a.png", 0);
    watcher.addSetterBy(&wrong, "picture", folder.filePath("a.png"));
    bind(last, "a.png", 0);
    gone.reset();
    write("a.png", 1);
    clock.advance(500);
    EXPECT_EQ(watcher.pending(), 0);
    EXPECT_EQ(last.objectName(), folder.filePath("a.png"));
}

TEST_F(FileWatcherTest, OnATabletTheTextIsAnAddress)
{
    Const::machineEnum = MachineEnums::MOBILE;
    QObject target;
    write("a b.png", 1);
    bind(target, "a b.png", 1);
    EXPECT_EQ(target.objectName(), "file://" + folder.filePath("a b.png"));
}
