#include "voice/Mp3File.h"

#include "server/Database.h"
#include "voice/Program.h"

#include <QDir>

void writeMp3(const Recording &recording, const QString &path, const QString &mark)
{
    QDir().mkpath(QFileInfo(path).path());
    const QString unfinished = path + ".part";
    runProgram("lame",
        {"--silent", "-q", "5", "-m", "m", "-b", "64", "--id3v2-latin1", "--id3v2-only", "--tc", mark, "-", unfinished},
        recording.toWave());
    QFile::remove(path);
    if (!QFile::rename(unfinished, path))
        throw Refusal(path + " can't be written");
}

void keepAsMp3(const QString &recording)
{
    const Recording said = recording.endsWith(".3gp") ? Recording::read(recording) : Recording();
    if (said.isEmpty())
        return;
    try {
        writeMp3(said, recording.chopped(3) + "mp3");
    } catch (const Refusal &refusal) {
        qWarning("Record server: %s", refusal.what());
    }
}
