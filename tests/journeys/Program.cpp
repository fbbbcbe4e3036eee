/*
 * Starts a program on the test's own folders: writes a settings file beside the documents folder,
 * names it in the environment variable LEARNINGTOOLS_SETTINGS and returns the process without
 * waiting for it.
 */
#include "journeys/Program.h"

#include "foundation/Storage.h"

#include <QDir>
#include <QFile>

std::unique_ptr<QProcess> startProgram(const QString &program, const QStringList &arguments)
{
    QDir().mkpath(documentsFolder());
    QFile settings(documentsFolder() + "/../settings.conf");
    settings.open(QIODevice::WriteOnly);
    settings.write(QString("application_storage_folder=%1\ndocuments_folder=%2\n")
                       .arg(applicationStorageFolder(), documentsFolder())
                       .toUtf8());
    // Closed before the start, so that no line is still in the buffer when the program reads the
    // file.
    settings.close();

    auto process = std::make_unique<QProcess>();
    QProcessEnvironment environment = QProcessEnvironment::systemEnvironment();
    environment.insert("LEARNINGTOOLS_SETTINGS", settings.fileName());
    process->setProcessEnvironment(environment);
    process->setProcessChannelMode(QProcess::ForwardedErrorChannel);
    process->start(program, arguments);
    return process;
}
