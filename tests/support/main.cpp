#include "foundation/Storage.h"

#include <QGuiApplication>
#include <QTemporaryDir>

#include <gtest/gtest.h>

int main(int argc, char **argv)
{
    testing::InitGoogleTest(&argc, argv);
    qputenv("LEARNINGTOOLS_SETTINGS", "/dev/null");
    qputenv("QT_QPA_PLATFORM", "offscreen");
    qputenv("QT_QUICK_BACKEND", "software");
    QGuiApplication application(argc, argv);
    const QTemporaryDir folder;
    applicationStorageSetting.set(folder.filePath(QStringLiteral("storage")));
    documentsSetting.set(folder.filePath(QStringLiteral("documents")));
    return RUN_ALL_TESTS();
}
