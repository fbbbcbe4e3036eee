/*
 * Opens the gallery window on a folder given on the command line, which becomes the storage folder
 * of the program.
 */
#include "foundation/AppDirInfoExtend.h"
#include "foundation/Storage.h"

#include <QDir>
#include <QGuiApplication>
#include <QQmlApplicationEngine>

/// gallery FOLDER: shows every control with the pictures below FOLDER/data.
int main(int argc, char **argv)
{
    QGuiApplication application(argc, argv);
    application.setApplicationName("learningtools gallery");
    if (application.arguments().size() != 2)
        qFatal("Usage: gallery FOLDER, which holds the pictures below data/");
    // Set before AppDirInfoExtend is first asked for here, and made absolute so that it no longer
    // depends on the working directory.
    applicationStorageSetting.set(QDir(application.arguments().at(1)).absolutePath());
    AppDirInfoExtend::instance();

    QQmlApplicationEngine engine;
    engine.addImportPath("qrc:/qt/qml");
    engine.load(QUrl("qrc:/qt/qml/learningtools/gallery/GalleryView.qml"));
    // Without a root object the view has failed to load.
    return engine.rootObjects().isEmpty() ? 1 : application.exec();
}
