#include "foundation/Storage.h"

#include <QGuiApplication>
#include <QTemporaryDir>

#include <gtest/gtest.h>

/// Qt Quick keeps textures of windows that have gone until the next window draws; what plays films keeps its plugins.
extern "C" const char *__lsan_default_suppressions()
{
    return "leak:libQt6Quick.so\nleak:libglib-2.0.so";
}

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
