#include "foundation/AppDirInfoExtend.h"
#include "shell/KXLearningToolsMobile.h"

#include <QGuiApplication>
#include <QLockFile>
#include <QQmlApplicationEngine>

int main(int argc, char **argv)
{
    QCoreApplication::setAttribute(Qt::AA_ShareOpenGLContexts); // or no web page could be shown later
    QGuiApplication application(argc, argv);
    application.setApplicationName("learningtools");

    KXLearningToolsMobile shell;
    QObject::connect(&shell, &KXLearningToolsMobile::exitWanted, &application, [] { QCoreApplication::exit(); });
    const QString invocation = application.arguments().mid(1).join(',');
    // a running application ignores later calls, and two would write the same files
    QLockFile running(AppDirInfoExtend::instance().clientRoot() + "/running");
    running.setStaleLockTime(0);
    if (!invocation.isEmpty() && !running.tryLock(0) && running.error() == QLockFile::LockFailedError)
        return 0;
    shell.invoke(invocation);
    QQmlApplicationEngine engine;
    engine.addImportPath("qrc:/qt/qml");
    engine.setInitialProperties({{"shell", QVariant::fromValue(&shell)}});
    engine.load(QUrl("qrc:/qt/qml/learningtools/shell/KXLearningToolsView.qml"));
    if (engine.rootObjects().isEmpty())
        return 1;
    shell.run();
    return application.exec();
}
