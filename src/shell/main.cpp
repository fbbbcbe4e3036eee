#include "foundation/AppDirInfoExtend.h"
#include "foundation/LocalDirectoryFileManager.h"
#include "shell/KXLearningToolsMobile.h"

#include <QApplication>
#include <QLockFile>
#include <QOpenGLContext>
#include <QQmlApplicationEngine>
#include <QQuickWindow>

namespace
{

/// A running application ignores later calls, and two would write the same files. What a killed one has left keeps
/// nobody out: it may be empty, or another process may have got the ID in it. Only a living one's can't be removed.
bool isAlreadyRunning(QLockFile &lock)
{
    const auto isTaken = [&lock] { return !lock.tryLock(0) && lock.error() == QLockFile::LockFailedError; };
    return isTaken() && (!lock.removeStaleLockFile() || isTaken());
}

} // namespace

int main(int argc, char **argv)
{
    QCoreApplication::setAttribute(Qt::AA_ShareOpenGLContexts); // or no web page could be shown later
    QApplication application(argc, argv);
    application.setApplicationName("learningtools");
    const QOpenGLContext *card = QOpenGLContext::globalShareContext();
    if (!card || !card->isValid()) // a broken driver would end the application at its first picture
        QQuickWindow::setGraphicsApi(QSGRendererInterface::Software);

    KXLearningToolsMobile shell;
    QObject::connect(&shell, &KXLearningToolsMobile::exitWanted, &application, [] { QCoreApplication::exit(); });
    const QString invocation = application.arguments().mid(1).join(',');
    QLockFile running(AppDirInfoExtend::instance().clientRoot() + "/running");
    running.setStaleLockTime(0);
    if (!invocation.isEmpty() && isAlreadyRunning(running))
        return 0;
    if (running.isLocked()) // what a killed run has left is another learner's voice
        LocalDirectoryFileManager().deleteAllTemporaryFiles();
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
