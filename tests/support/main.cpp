#include "foundation/Storage.h"

#include <QApplication>
#include <QFile>
#include <QTemporaryDir>

#include <gtest/gtest.h>

/// Qt Quick keeps textures of windows that have gone until the next window draws; what plays films keeps its plugins
/// and what it has asked of the sound server.
extern "C" const char *__lsan_default_suppressions()
{
    return "leak:libQt6Quick.so\nleak:libglib-2.0.so\nleak:libpulse.so";
}

int main(int argc, char **argv)
{
    testing::InitGoogleTest(&argc, argv);
    qputenv("LEARNINGTOOLS_SETTINGS", "/dev/null");
    qputenv("QT_QUICK_BACKEND", "software");
    const QTemporaryDir folder;
    QFile screen(folder.filePath(QStringLiteral("screen.json")));
    if (screen.open(QIODevice::WriteOnly))
        screen.write(R"({"screens": [{"name": "", "x": 0, "y": 0, "width": 1280, "height": 752, "dpr": 1,
            "logicalDpi": 96, "logicalBaseDpi": 96}]})");
    screen.close();
    qputenv("QT_QPA_PLATFORM", "offscreen:configfile=" + screen.fileName().toLocal8Bit());
    qputenv("XDG_RUNTIME_DIR", folder.path().toLocal8Bit());
    // whatever desktop it runs on is left alone, and changes nothing
    for (const char *name : {"DISPLAY", "WAYLAND_DISPLAY", "DBUS_SESSION_BUS_ADDRESS", "http_proxy", "HTTP_PROXY",
             "QT_SCALE_FACTOR", "QT_SCREEN_SCALE_FACTORS", "QT_FONT_DPI"})
        qunsetenv(name);
    qputenv("PULSE_SERVER", "unix:" + folder.filePath(QStringLiteral("silence")).toLocal8Bit());
    QApplication application(argc, argv);
    applicationStorageSetting.set(folder.filePath(QStringLiteral("storage")));
    documentsSetting.set(folder.filePath(QStringLiteral("documents")));
    return RUN_ALL_TESTS();
}
