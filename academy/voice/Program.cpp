#include "voice/Program.h"

#include "server/Database.h"

#include <QProcess>

void runProgram(const QString &program, const QStringList &arguments, const QByteArray &input)
{
    QProcess process;
    process.setStandardOutputFile(QProcess::nullDevice());
    process.start(program, arguments);
    if (!process.waitForStarted())
        throw Refusal(program + ": " + process.errorString());
    process.write(input);
    process.closeWriteChannel();
    constexpr int Minutes = 60'000;
    if (!process.waitForFinished(5 * Minutes) || process.exitStatus() != QProcess::NormalExit
        || process.exitCode() != 0)
        throw Refusal(program + " failed: " + QString::fromUtf8(process.readAllStandardError().trimmed()));
}
