#pragma once

#include <QDateTime>
#include <QSet>
#include <QVariant>

#include <chrono>
#include <functional>
#include <memory>
#include <optional>
#include <stdexcept>

struct sqlite3;
struct sqlite3_stmt;

/// A request that can't be carried out; the text says why and never holds a bind value.
class Refusal : public std::runtime_error
{
public:
    explicit Refusal(const QString &reason)
        : runtime_error(reason.toStdString())
    {
    }
};

/// Dates are stored as day numbers: the day as QDate::toJulianDay counts it, the time as its fraction, to the second.
/// So
/// "+ 1" is the next day, and cutting the fraction gives midnight.
double toDayNumber(const QDateTime &date);
QDateTime fromDayNumber(double day);

/// One connection to an SQLite file that understands the statements written for the class server: its functions, its
/// clock and its sequences. Failures are thrown as Refusal.
class Database
{
public:
    enum class Access { ReadOnly, ReadWrite };
    /// The next value of a sequence; none when there is no such sequence.
    using Sequences = std::function<std::optional<qint64>(const QString &name)>;

    Database(const QString &file, Access access);
    ~Database();
    Q_DISABLE_COPY_MOVE(Database)

    /// What "sysdate" is from now on.
    void setNow(const QDateTime &now) { m_now = toDayNumber(now); }
    /// From now on statements may hold texts from outside. They reach the rows of these tables and nothing else, call
    /// only the functions of the server's SQL, and what they may take of memory is limited.
    void confine(const QStringList &tables);
    /// How long the statements from now on may work in all. What others do on the machine meanwhile does not count.
    void setWorkingTime(std::chrono::milliseconds time);
    /// Lets statements ask for "name.nextval".
    void setSequences(Sequences sequences) { m_sequences = std::move(sequences); }

    /// Runs own statements that need no values and give no rows.
    void run(const QString &statements);
    /// How many rows the last insert, update or delete changed.
    int changes() const;

private:
    friend class Statement;
    friend class Transaction;
    friend struct SqlFunctions;

    sqlite3 *m_handle = nullptr;
    const Access m_access;
    QSet<QString> m_tables; ///< that a confined connection reaches, in capitals
    QSet<QString> m_functions; ///< that it calls
    /// On the clock that runs while this thread works.
    std::chrono::nanoseconds m_deadline = std::chrono::nanoseconds::max();
    double m_now = 0;
    Sequences m_sequences;
};

/// One statement with "?" for its bind values. An empty text is bound as nothing, a date as its day number.
class Statement
{
public:
    Statement(Database &database, const QString &text, const QVariantList &values = {});

    /// Moves to the next row; false after the last one.
    bool next();
    int columns() const;
    /// The label of a column in lower case.
    QString label(int column) const;
    /// A date or a text; nothing is the empty text.
    QVariant value(int column) const;
    QString text(int column) const { return value(column).toString(); }

private:
    void bind(int position, const QVariant &value);

    sqlite3 *m_handle;
    std::unique_ptr<sqlite3_stmt, int (*)(sqlite3_stmt *)> m_statement;
};

/// What is changed while it lives is kept only when `commit` is reached.
class Transaction
{
public:
    explicit Transaction(Database &database)
        : m_database(database)
    {
        m_database.run("begin immediate");
    }
    ~Transaction();
    void commit();
    Q_DISABLE_COPY_MOVE(Transaction)

private:
    Database &m_database;
    bool m_isOpen = true;
};
