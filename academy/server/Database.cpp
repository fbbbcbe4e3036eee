/*
 * Lets SQLite run statements written for another SQL dialect and bounds what they may use. A
 * Statement checks its text, translates it, compiles it and binds its values; next() then steps
 * through the rows and value() turns a cell into a text or a date. The SQL functions reach their
 * Database through SQLite's user data and share its clock, sequences and deadline. What they throw
 * becomes an SQLite error, which next() throws again as a Refusal. Only confine() sets the limits
 * on tables, functions and memory, and the deadline is open until setWorkingTime().
 */
#include "server/Database.h"

#include <QRegularExpression>

#include <sqlite3.h>

#include <cmath>
#include <ctime>

namespace
{

constexpr int SecondsOfDay = 24 * 60 * 60;
/// Marks a number that a function gives as a date.
constexpr unsigned DateSubtype = 'd';

// what texts from outside may take, in bytes
constexpr int LongestStatement = 16 * 1024;
constexpr int LongestValue = 4 * 1024 * 1024;
constexpr qint64 MostMemory = 64 * 1024 * 1024; // of all connections
// the work of these grows with their length times that of the text they are looked for in
constexpr int LongestPattern = 256;
constexpr int LongestSign = 8;
constexpr int StepsBetweenChecks = 1000;
/// The academies' own database takes no more values in one list.
constexpr int LongestList = 1000;

std::chrono::nanoseconds worked()
{
    // This clock stands still while the thread waits, for a file lock for instance, and each
    // thread has its own. Deadlines can therefore only be compared on the thread that set them.
    timespec time{};
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
    return std::chrono::seconds(time.tv_sec) + std::chrono::nanoseconds(time.tv_nsec);
}

void checkTime(std::chrono::nanoseconds deadline)
{
    if (worked() > deadline)
        throw Refusal("it takes too long");
}

// Below 1e15 a whole double fits a qint64 exactly, so 7.0 gives "7" and -0.0 gives "0"; 0.5 gets
// the fewest digits that read back as the same number.
QString toText(double number)
{
    // whole numbers without a fraction or an exponent, and no "-0"
    if (std::trunc(number) == number && std::abs(number) < 1e15)
        return QString::number(static_cast<qint64>(number));
    return QString::number(number, 'g', QLocale::FloatingPointShortest);
}

/// SQLite gives a null pointer when its memory is at an end.
QString toText(const uchar *bytes, int size)
{
    return bytes ? QString::fromUtf8(reinterpret_cast<const char *>(bytes), size) : QString();
}

QString toText(sqlite3_value *value)
{
    if (sqlite3_value_type(value) == SQLITE_FLOAT)
        return toText(sqlite3_value_double(value));
    return toText(sqlite3_value_text(value), sqlite3_value_bytes(value));
}

/// The date format of Qt for one of the masks that statements use.
QString dateFormat(const QString &mask)
{
    if (mask.compare("yyyy-mm-dd hh24:mi:ss", Qt::CaseInsensitive) == 0)
        return "yyyy-MM-dd HH:mm:ss";
    if (mask.compare("yyyy-mm-dd", Qt::CaseInsensitive) == 0)
        return "yyyy-MM-dd";
    throw Refusal("unknown date mask " + mask);
}

/// The words of the server's SQL that SQLite would not read: its clock and the next values of sequences.
QString inSQLite(const QString &statement)
{
    // Quoted texts, quoted names and comments match first and are copied as they are, so only
    // words outside them are translated: "ids.nextval, 'sysdate', sysdate" becomes
    // "nextval('ids'), 'sysdate', sysdate()".
    static const QRegularExpression words(
        R"('[^']*'|"[^"]*"|/\*.*?\*/|--[^\n]*|\b(?<sequence>\w+)\.nextval\b|\b(?<clock>sysdate)\b)",
        QRegularExpression::CaseInsensitiveOption | QRegularExpression::DotMatchesEverythingOption);
    QString translated;
    qsizetype end = 0;
    for (auto matches = words.globalMatch(statement); matches.hasNext();) {
        const auto match = matches.next();
        translated += QStringView(statement).mid(end, match.capturedStart() - end);
        if (match.hasCaptured("clock"))
            translated += "sysdate()";
        else if (match.hasCaptured("sequence"))
            translated += "nextval('" + match.captured("sequence") + "')";
        else
            translated += match.capturedView();
        end = match.capturedEnd();
    }
    translated += QStringView(statement).mid(end);
    return translated;
}

void checkLists(const QString &statement)
{
    // Counts the commas from "in (" to the next parenthesis, also those inside quotes. A list of
    // 1000 values has 999 commas and passes; one of 1001 is refused.
    static const QRegularExpression lists(R"(\bin\s*\([^()]*)", QRegularExpression::CaseInsensitiveOption);
    for (const auto &match : lists.globalMatch(statement))
        if (match.capturedView().count(u',') >= LongestList)
            throw Refusal("a list is too long");
}

} // namespace

double toDayNumber(const QDateTime &date)
{
    // Milliseconds are dropped. 2000-01-01 has the Julian day 2451545, so six in the morning of
    // that day is 2451545.25.
    const int second = date.time().msecsSinceStartOfDay() / 1000;
    return static_cast<double>(date.date().toJulianDay()) + static_cast<double>(second) / SecondsOfDay;
}

QDateTime fromDayNumber(double day)
{
    const double midnight = std::floor(day);
    // The fraction is seldom exact, so it is rounded to the nearest second. Just before midnight
    // this can give 86400, which the division below carries into the next day and the remainder
    // turns into 00:00:00.
    const int second = static_cast<int>(std::lround((day - midnight) * SecondsOfDay));
    return {QDate::fromJulianDay(static_cast<qint64>(midnight) + second / SecondsOfDay),
        QTime(0, 0).addSecs(second % SecondsOfDay)};
}

/// The functions of the server's SQL.
struct SqlFunctions {
    using Context = sqlite3_context;
    using Arguments = sqlite3_value **;

    static bool isNull(sqlite3_value *value) { return sqlite3_value_type(value) == SQLITE_NULL; }
    static bool isText(sqlite3_value *value) { return sqlite3_value_type(value) == SQLITE_TEXT; }
    static Database &database(Context *context) { return *static_cast<Database *>(sqlite3_user_data(context)); }

    static void giveText(Context *context, const QString &text)
    {
        const QByteArray bytes = text.toUtf8();
        sqlite3_result_text(context, bytes.constData(), static_cast<int>(bytes.size()), SQLITE_TRANSIENT);
    }
    static void giveDate(Context *context, double day)
    {
        sqlite3_result_double(context, day);
        // SQLite has no date type; the subtype travels with the number so that Statement::value
        // can tell it from an ordinary one.
        sqlite3_result_subtype(context, DateSubtype);
    }

    static void sysdate(Context *context, int, Arguments) { giveDate(context, database(context).m_now); }

    static void nextval(Context *context, int, Arguments arguments)
    {
        const QString name = toText(arguments[0]);
        const Database::Sequences &sequences = database(context).m_sequences;
        const auto value = sequences ? sequences(name) : std::nullopt;
        if (!value)
            throw Refusal("no such sequence: " + name);
        sqlite3_result_int64(context, *value);
    }

    /// A date with a mask, or anything else as its text.
    static void to_char(Context *context, int count, Arguments arguments)
    {
        // A function that returns without a result gives null, here and in the functions below.
        if (isNull(arguments[0]))
            return;
        if (count == 1)
            giveText(context, toText(arguments[0]));
        else
            giveText(
                context, fromDayNumber(sqlite3_value_double(arguments[0])).toString(dateFormat(toText(arguments[1]))));
    }

    static void to_date(Context *context, int, Arguments arguments)
    {
        if (isNull(arguments[0]))
            return;
        const QString format = dateFormat(toText(arguments[1]));
        // A number is written with the mask and read back, which drops what the mask does not
        // show: 2451545.25 with "yyyy-mm-dd" gives 2451545.
        const QString text = isText(arguments[0]) ? toText(arguments[0])
                                                  : fromDayNumber(sqlite3_value_double(arguments[0])).toString(format);
        const QDateTime date = QDateTime::fromString(text, format);
        if (!date.isValid())
            throw Refusal("not a date of the form " + format);
        giveDate(context, toDayNumber(date));
    }

    static void trunc(Context *context, int, Arguments arguments)
    {
        if (isNull(arguments[0]))
            return;
        sqlite3_result_double(context, std::trunc(sqlite3_value_double(arguments[0])));
        // Passes the mark on, so that the midnight of a date is still a date and a plain number
        // stays one.
        sqlite3_result_subtype(context, sqlite3_value_subtype(arguments[0]));
    }

    static void nvl(Context *context, int, Arguments arguments)
    {
        sqlite3_result_value(context, arguments[isNull(arguments[0]) ? 1 : 0]);
    }

    /// decode(value, case, result, case, result, ..., otherwise): nothing equals nothing here.
    static void decode(Context *context, int count, Arguments arguments)
    {
        const auto equal = [](sqlite3_value *left, sqlite3_value *right) {
            // Compares as text, so 1 equals '1', but an empty text is not null.
            return isNull(left) == isNull(right) && toText(left) == toText(right);
        };
        int i = 1;
        // Walks the pairs and leaves a lone last argument as the default. With decode(x, 1, 'a',
        // 'b') only i = 1 is a pair; i = 3 then points to 'b'. Without a default the result stays
        // null.
        for (; i + 1 < count; i += 2) {
            if (equal(arguments[0], arguments[i])) {
                sqlite3_result_value(context, arguments[i + 1]);
                return;
            }
        }
        if (i < count)
            sqlite3_result_value(context, arguments[i]);
    }

    /// SQLite's own lower, rtrim, replace and like know no deadline, and some can keep it busy for hours.
    static void lower(Context *context, int, Arguments arguments)
    {
        if (!isNull(arguments[0]))
            giveText(context, toText(arguments[0]).toLower());
    }

    static void rtrim(Context *context, int, Arguments arguments)
    {
        if (isNull(arguments[0]))
            return;
        QString text = toText(arguments[0]);
        while (text.endsWith(' '))
            text.chop(1);
        giveText(context, text);
    }

    static void replace(Context *context, int, Arguments arguments)
    {
        if (isNull(arguments[0]) || isNull(arguments[1]) || isNull(arguments[2]))
            return;
        const QString sign = toText(arguments[1]);
        const QString other = toText(arguments[2]);
        if (sign.isEmpty() || std::max(sign.size(), other.size()) > LongestSign)
            throw Refusal("only signs can be replaced");
        giveText(context, toText(arguments[0]).replace(sign, other));
    }

    /// like(pattern, text), and behind them the sign that makes a "%" an ordinary one.
    static void like(Context *context, int count, Arguments arguments)
    {
        if (isNull(arguments[0]) || isNull(arguments[1]))
            return;
        const QByteArray pattern = toText(arguments[0]).toUtf8();
        if (pattern.size() > LongestPattern)
            throw Refusal("a pattern is too long");
        // Zero stands for no escape sign, also when the third argument is empty.
        const uint escape = count == 3 ? toText(arguments[2]).toUcs4().value(0) : 0;
        sqlite3_result_int(context, sqlite3_strlike(pattern, toText(arguments[1]).toUtf8(), escape) == 0);
    }

    using Function = void(Context *, int, Arguments);
    /// Nothing may be thrown through SQLite.
    template <Function function> static void call(Context *context, int count, Arguments arguments)
    {
        try {
            // One function can work long on a large text between two progress checks, so each call
            // looks at the deadline itself before it starts.
            checkTime(database(context).m_deadline);
            function(context, count, arguments);
        } catch (const std::exception &error) {
            sqlite3_result_error(context, error.what(), -1);
        }
    }

    template <Function function> static void add(Database &database, const char *name, int arguments, int flags)
    {
        sqlite3_create_function_v2(database.m_handle, name, arguments, SQLITE_UTF8 | flags, &database, call<function>,
            nullptr, nullptr, nullptr);
        // judge() lets a confined connection call just the names in this set.
        database.m_functions.insert(name);
    }

    static void addAll(Database &database)
    {
        add<sysdate>(database, "sysdate", 0, SQLITE_DETERMINISTIC);
        // Not deterministic: SQLite may reuse the result of a deterministic call, and two rows
        // would then share a number.
        add<nextval>(database, "nextval", 1, 0);
        add<to_char>(database, "to_char", 1, SQLITE_DETERMINISTIC);
        add<to_char>(database, "to_char", 2, SQLITE_DETERMINISTIC);
        add<to_date>(database, "to_date", 2, SQLITE_DETERMINISTIC);
        add<trunc>(database, "trunc", 1, SQLITE_DETERMINISTIC);
        add<nvl>(database, "nvl", 2, SQLITE_DETERMINISTIC);
        add<decode>(database, "decode", -1, SQLITE_DETERMINISTIC);
        add<lower>(database, "lower", 1, SQLITE_DETERMINISTIC);
        add<rtrim>(database, "rtrim", 1, SQLITE_DETERMINISTIC);
        add<replace>(database, "replace", 3, SQLITE_DETERMINISTIC);
        // These two replace SQLite's own function behind the LIKE operator, without and with
        // ESCAPE.
        add<like>(database, "like", 2, SQLITE_DETERMINISTIC);
        add<like>(database, "like", 3, SQLITE_DETERMINISTIC);
        database.m_functions += {"count", "max", "row_number", "substr"}; // SQLite's own
    }

    /// What a statement of a confined connection may do.
    static int judge(void *of, int action, const char *table, const char *function, const char *, const char *)
    {
        // SQLite asks this while it compiles a statement, so a forbidden one fails in the
        // constructor of Statement or in run(), before it has touched a row.
        const auto &database = *static_cast<Database *>(of);
        const bool isWriter = database.m_access == Database::Access::ReadWrite;
        const auto allowIf = [](bool isAllowed) { return isAllowed ? SQLITE_OK : SQLITE_DENY; };
        switch (action) {
        case SQLITE_SELECT:
            return SQLITE_OK;
        case SQLITE_READ:
            return allowIf(database.m_tables.contains(QString(table).toUpper()));
        case SQLITE_FUNCTION:
            return allowIf(database.m_functions.contains(function));
        case SQLITE_INSERT:
        case SQLITE_UPDATE:
        case SQLITE_DELETE:
            return allowIf(isWriter && database.m_tables.contains(QString(table).toUpper()));
        case SQLITE_TRANSACTION:
            return allowIf(isWriter);
        default:
            return SQLITE_DENY;
        }
    }

    // Any value but zero makes SQLite interrupt the statement, and next() throws.
    static int isLate(void *database) { return int(worked() > static_cast<Database *>(database)->m_deadline); }
};

Database::Database(const QString &file, Access access)
    : m_access(access)
{
    const int flags = access == Access::ReadOnly ? SQLITE_OPEN_READONLY : SQLITE_OPEN_READWRITE | SQLITE_OPEN_CREATE;
    if (sqlite3_open_v2(file.toUtf8().constData(), &m_handle, flags, nullptr) != SQLITE_OK) {
        // A failed open usually leaves a handle too. Its message must be read before it is closed,
        // and it is closed here since no destructor runs when a constructor throws.
        const QString reason = QString::fromUtf8(sqlite3_errmsg(m_handle));
        sqlite3_close(m_handle);
        throw Refusal(file + ": " + reason);
    }
    // somebody may be looking into the file with a tool of his own
    sqlite3_busy_timeout(m_handle, 1000);
    SqlFunctions::addAll(*this);
}

Database::~Database()
{
    // Each Statement must be gone by now, as sqlite3_close does not close a connection that still
    // has prepared ones.
    sqlite3_close(m_handle);
}

void Database::confine(const QStringList &tables)
{
    for (const QString &table : tables)
        m_tables.insert(table.toUpper());
    // From here on judge() also sees what run() executes, so a read-only connection can't begin a
    // Transaction any more.
    sqlite3_set_authorizer(m_handle, SqlFunctions::judge, this);
    sqlite3_progress_handler(m_handle, StepsBetweenChecks, SqlFunctions::isLate, this);
    sqlite3_limit(m_handle, SQLITE_LIMIT_SQL_LENGTH, LongestStatement);
    sqlite3_limit(m_handle, SQLITE_LIMIT_LENGTH, LongestValue);
    // This limit holds for the whole process, unlike the two above, which belong to the handle.
    sqlite3_hard_heap_limit64(MostMemory);
}

void Database::setWorkingTime(std::chrono::milliseconds time)
{
    // With 2 s worked so far and 500 ms given, statements are stopped once the thread has worked
    // more than 2.5 s.
    m_deadline = worked() + time;
}

void Database::run(const QString &statements)
{
    // The text goes to SQLite untranslated and without the checks of Statement, so it must be in
    // SQLite's own SQL.
    if (sqlite3_exec(m_handle, statements.toUtf8().constData(), nullptr, nullptr, nullptr) != SQLITE_OK)
        throw Refusal(QString::fromUtf8(sqlite3_errmsg(m_handle)));
}

int Database::changes() const
{
    return sqlite3_changes(m_handle);
}

Statement::Statement(Database &database, const QString &text, const QVariantList &values)
    : m_handle(database.m_handle)
    , m_statement(nullptr, sqlite3_finalize)
{
    checkTime(database.m_deadline);
    // The -1 only asks for the limit. Checking here spares the patterns below an overlong text.
    if (text.size() > sqlite3_limit(m_handle, SQLITE_LIMIT_SQL_LENGTH, -1))
        throw Refusal("the statement is too long");
    checkLists(text);
    const QByteArray sql = inSQLite(text).toUtf8();
    sqlite3_stmt *statement = nullptr;
    const char *rest = nullptr;
    const int result =
        sqlite3_prepare_v2(m_handle, sql.constData(), static_cast<int>(sql.size()) + 1, &statement, &rest);
    // Owned before the checks, so that each throw below finalizes it.
    m_statement.reset(statement);
    if (result != SQLITE_OK)
        throw Refusal(QString::fromUtf8(sqlite3_errmsg(m_handle)) + " in: " + text);
    if (!statement)
        throw Refusal("an empty statement");
    // SQLite compiles just the first statement and points to what follows it; only blanks may be
    // left there.
    if (!QByteArray(rest).trimmed().isEmpty())
        throw Refusal("more than one statement: " + text);
    if (sqlite3_bind_parameter_count(statement) != values.size())
        throw Refusal(QString("%1 values for: %2").arg(values.size()).arg(text));
    for (int i = 0; i < values.size(); ++i)
        bind(i + 1, values.at(i));
}

void Statement::bind(int position, const QVariant &value)
{
    if (value.typeId() == QMetaType::QDateTime) {
        sqlite3_bind_double(m_statement.get(), position, toDayNumber(value.toDateTime()));
        return;
    }
    if (value.isValid() && !value.canConvert<QString>())
        throw Refusal("a bind value is neither a text nor a date");
    const QByteArray text = value.toString().toUtf8();
    // An unbound parameter is null in SQLite, so an empty text and an invalid value are left
    // unbound.
    if (!text.isEmpty()
        && sqlite3_bind_text(
               m_statement.get(), position, text.constData(), static_cast<int>(text.size()), SQLITE_TRANSIENT)
            != SQLITE_OK)
        throw Refusal("a bind value is too long");
}

bool Statement::next()
{
    const int result = sqlite3_step(m_statement.get());
    if (result != SQLITE_ROW && result != SQLITE_DONE)
        throw Refusal(QString::fromUtf8(sqlite3_errmsg(m_handle)));
    return result == SQLITE_ROW;
}

int Statement::columns() const
{
    return sqlite3_column_count(m_statement.get());
}

QString Statement::label(int column) const
{
    return QString::fromUtf8(sqlite3_column_name(m_statement.get(), column)).toLower();
}

QVariant Statement::value(int column) const
{
    sqlite3_stmt *statement = m_statement.get();
    const int type = sqlite3_column_type(statement, column);
    if (type == SQLITE_NULL)
        return QString();
    if (type == SQLITE_TEXT || type == SQLITE_BLOB) {
        return toText(sqlite3_column_text(statement, column), sqlite3_column_bytes(statement, column));
    }
    const double number = sqlite3_column_double(statement, column);
    // The subtype can be read only from a protected value; a column's value is not one, but its
    // copy is.
    const std::unique_ptr<sqlite3_value, void (*)(sqlite3_value *)> copy(
        sqlite3_value_dup(sqlite3_column_value(statement, column)), sqlite3_value_free);
    // A column declared as date is known by its declaration, a computed one by the mark that
    // giveDate() or trunc() set. Other numbers become text.
    if (qstrcmp(sqlite3_column_decltype(statement, column), "date") == 0
        || sqlite3_value_subtype(copy.get()) == DateSubtype)
        return fromDayNumber(number);
    return toText(number);
}

Transaction::~Transaction()
{
    // SQLite has already rolled back by itself after some failures, such as a full disk
    if (m_isOpen)
        sqlite3_exec(m_database.m_handle, "rollback", nullptr, nullptr, nullptr);
}

void Transaction::commit()
{
    // When this throws, m_isOpen is still true and the destructor rolls back.
    m_database.run("commit");
    m_isOpen = false;
}
