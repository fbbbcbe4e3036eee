/*
 * Writes log lines to a file for each day and keeps the latest ones in memory for listeners. A
 * line goes through write(), which remembers it, may print it and appends it to the file; an error
 * that reached the file then makes handOut() send the whole buffer as one event. Texts from
 * insertDBLog() skip the file and go out at once.
 */
#include "foundation/Log2File.h"

#include "foundation/DateTimeApi.h"
#include "foundation/Storage.h"

#include <QDir>
#include <QFile>

#include <cstdio>

namespace
{

QString tagOf(int level)
{
    static const QStringList tags{QStringLiteral("[INFO ]"), QStringLiteral("[DEBUG]"), QStringLiteral("[WARN ]"),
        QStringLiteral("[ERROR]"), QStringLiteral("[FATAL]")};
    // The level is the index into the tags, so their order must match the level constants; a level
    // outside gives an empty tag.
    return tags.value(level);
}

bool appendToFile(const QString &line, const QDateTime &now)
{
    const QString folder = applicationStorageFolder() + QStringLiteral("/log");
    QFile file(folder + u'/' + DateTimeApi::toDateString(now) + QStringLiteral("_log"));
    // The folder is made only after opening has failed, which spares a check on each line and also
    // brings back a folder deleted during the run.
    if (!file.open(QIODevice::Append)) {
        QDir().mkpath(folder);
        if (!file.open(QIODevice::Append))
            return false;
    }
    const QByteArray bytes = line.toUtf8() + "\r\n";
    // Flushed at once, so that the line has left Qt's buffer before listeners hear of it.
    return file.write(bytes) == bytes.size() && file.flush();
}

} // namespace

LogCategory::LogCategory(const QObject *object)
    : m_name(QString::fromUtf8(object->metaObject()->className()).replace(QStringLiteral("::"), QStringLiteral(".")))
{
}

Log2File &Log2File::getInstance()
{
    // never destroyed: objects that die at the very end may still log
    static auto *instance = new Log2File;
    return *instance;
}

void Log2File::error(const LogCategory &category, const QString &text)
{
    logging(category, ERROR, QStringLiteral("Error:{0}"), text);
}

void Log2File::error(
    const LogCategory &category, const std::exception &failure, const char *function, const char *file, int line)
{
    const QString trace = QStringLiteral("%1 (%2:%3)").arg(function, file).arg(line);
    logging(category, ERROR, "ERROR:{0}\r\nSTACKTRACE:{1}", QString::fromUtf8(failure.what()), trace);
}

void Log2File::insertDBLog(const QString &text)
{
    remember(text);
    handOut();
}

QString Log2File::filled(QString message, const QStringList &values)
{
    for (qsizetype i = 0; i < values.size(); ++i)
        message.replace(QStringLiteral("{%1}").arg(i), values.at(i));
    return message;
}

void Log2File::write(const QString &category, int level, const QString &message)
{
    // Taken once, so that the time in the line and the day in the file's name agree around
    // midnight.
    const QDateTime now = Clock::instance().now();
    const QString line =
        tagOf(level) + u'[' + DateTimeApi::toTimeString(now) + QStringLiteral("][") + category + u']' + message + u' ';
    remember(line);
    if (isTold && level >= WARN)
        std::fprintf(stderr, "%s\n", qUtf8Printable(line));
    // Debug lines stay out of the file but are remembered, so they go out with the next batch.
    const bool written = level == DEBUG || appendToFile(line, now);
    // If the file can't be written, the line stays in the buffer and waits for a later hand-out.
    if (level >= ERROR && written)
        handOut();
}

void Log2File::remember(const QString &line)
{
    // When the buffer is over its limit the oldest line gives way.
    m_buffer.append(line);
    if (m_buffer.size() > BUFFER_SIZE)
        m_buffer.removeFirst();
}

void Log2File::handOut()
{
    if (m_handingOut)
        return; // a listener's own error waits for the next batch
    m_handingOut = true;
    try {
        // The buffer is emptied before listeners run, so lines that they log start a new batch and
        // aren't lost.
        m_dispatcher.dispatchEvent(LogWriteEvent(std::exchange(m_buffer, {})));
    } catch (const std::exception &) {
        // who logs must not fail; the lines are in the file
    }
    // Reached after a caught failure too; otherwise one failing listener would block all later
    // batches.
    m_handingOut = false;
}
