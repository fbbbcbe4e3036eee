#include "foundation/Setting.h"

#include <gtest/gtest.h>

#include <QFile>
#include <QTemporaryDir>

TEST(Setting, ATextMayHaveCommas)
{
    const QTemporaryDir folder;
    QFile file(folder.filePath("settings"));
    ASSERT_TRUE(file.open(QIODevice::WriteOnly));
    file.write("users=minjun,haeun\n");
    file.close();
    qputenv("LEARNINGTOOLS_SETTINGS", file.fileName().toLocal8Bit());
    EXPECT_EQ(Setting<QString>("users", {})(), "minjun,haeun");
    EXPECT_EQ(Setting<QStringList>("users", {})(), QStringList({"minjun", "haeun"}));
}
