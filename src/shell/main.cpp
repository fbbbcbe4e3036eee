#include "foundation/AppDirInfoExtend.h"
#include "foundation/LocalDirectoryFileManager.h"
#include "shell/KXLearningToolsMobile.h"

#include <QApplication>
#include <QFileInfo>
#include <QLockFile>
#include <QOpenGLContext>
#include <QQmlApplicationEngine>
#include <QQuickWindow>
#include <QSysInfo>

#include <sys/file.h>

namespace
{

/// Only a living run holds it, also one whose process can't be seen: another user's, or one in a container.
bool isHeld(const QLockFile &lock)
{
    QFile file(lock.fileName());
    return file.open(QIODevice::ReadOnly) && flock(file.handle(), LOCK_SH | LOCK_NB) != 0 && errno == EWOULDBLOCK;
}

/// Whether the run that took the lock goes on. On another machine it may.
bool isGoingOn(const QLockFile &lock)
{
    qint64 id = 0;
    QString machine;
    QString program;
    if (!lock.getLockInfo(&id, &machine, &program))
        return false;
    if (machine != QSysInfo::machineHostName())
        return true;
    const QFileInfo living(QFile::symLinkTarget(QString("/proc/%1/exe").arg(id)));
    // after an update its name is a longer one
    return id != QCoreApplication::applicationPid() && living.fileName().startsWith(program);
}

/// A running application ignores later calls, and two would write the same files. What a killed one has left keeps
/// nobody out: it may be empty, or another process may have got the ID in it. Only a living one's can't be removed, or
/// any where a home's server refuses locks. One that can't even be deleted is in nobody's way, either: nothing can be
/// written there, and the learner is told.
bool isAlreadyRunning(QLockFile &lock)
{
    const auto isTaken = [&lock] { return !lock.tryLock(0) && lock.error() == QLockFile::LockFailedError; };
    if (!isTaken() || (lock.removeStaleLockFile() && !isTaken()))
        return false;
    if (isHeld(lock) || isGoingOn(lock))
        return true;
    const QFileInfo file(lock.fileName());
    const bool isStuck = !QFile::remove(file.filePath()) && !QFileInfo(file.path()).isWritable();
    return !isStuck && isTaken();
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
