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
    const QTemporaryDir folder;
    qputenv("XDG_RUNTIME_DIR", folder.path().toLocal8Bit());
    QGuiApplication application(argc, argv);
    applicationStorageSetting.set(folder.filePath(QStringLiteral("storage")));
    documentsSetting.set(folder.filePath(QStringLiteral("documents")));
    return RUN_ALL_TESTS();
}
