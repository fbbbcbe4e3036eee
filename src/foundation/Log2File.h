#pragma once

#include "foundation/Event.h"
#include "foundation/LinkedHashMap.h"

#include <QStringList>

#include <exception>

/// A batch of log lines, oldest first, raised with every line of level ERROR or above.
class LogWriteEvent : public Event
{
public:
    static inline const EventType<LogWriteEvent> LOG_WRITE{QStringLiteral("LOG_WRITE")};

    explicit LogWriteEvent(QStringList lines, bool bubbles = false, bool cancelable = false)
        : Event(LOG_WRITE.text, bubbles, cancelable)
        , acLogData(std::move(lines))
    {
    }

    const QStringList acLogData;
};

/// Who writes a log line: a text, or an object by its class name.
class LogCategory
{
public:
    LogCategory(QString name)
        : m_name(std::move(name))
    {
    }
    LogCategory(const char *name)
        : m_name(QString::fromUtf8(name))
    {
    }
    LogCategory(const QObject *object);
    const QString &name() const { return m_name; }

private:
    QString m_name;
};

/// The one log writer: a file for each day, and the latest lines in memory for the batch that goes to the server.
class Log2File
{
public:
    enum Level { INFO = 0, DEBUG = 1, WARN = 2, ERROR = 3, FATAL = 4 };
    static constexpr int BUFFER_SIZE = 300;

    static Log2File &getInstance();

    /// Fills "{0}", "{1}" … with the values, one after the other over the whole text.
    template <typename... Values>
    void logging(const LogCategory &category, int level, const QString &message, const Values &...values)
    {
        write(category.name(), level, filled(message, {textForm(values)...}));
    }

    /// Whether warnings and errors are told at the terminal, too.
    bool isTold = false;

    void error(const LogCategory &category, const QString &text);
    void error(const LogCategory &category, const std::exception &failure, const char *function = __builtin_FUNCTION(),
        const char *file = __builtin_FILE(), int line = __builtin_LINE());

    /// Adds a text as it is and hands out the batch at once.
    void insertDBLog(const QString &text);

    /// Raises LogWriteEvent.
    EventDispatcher &logWriteEventDispatcher() { return m_dispatcher; }

private:
    Log2File() = default;
    static QString filled(QString message, const QStringList &values);
    void write(const QString &category, int level, const QString &message);
    void remember(const QString &line);
    void handOut();

    QStringList m_buffer;
    EventDispatcher m_dispatcher;
    bool m_handingOut = false;
};

/// Runs a handler of something that came from outside. A failure that it did not foresee is logged, and the application
/// goes on.
template <typename Handler> void guarded(const LogCategory &category, Handler &&handler)
{
    try {
        handler();
    } catch (const std::exception &failure) {
        Log2File::getInstance().error(category, failure);
    }
}
