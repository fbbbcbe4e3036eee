#pragma once

#include <QDateTime>
#include <QVariant>

#include <functional>

/// What a column is besides its name.
struct DMLOption {
    /// The server's expression that stands for the column while its property is empty, such as "sysdate".
    QString nullVal = {};
    /// A select computes the column; the table does not hold it.
    bool isVirtual = false;
};

/// One column of a server table and the property of a record that holds it. A property is a text, an integer, a real, a
/// flag, a date or an untyped value:
///     {"create_dt", createDate, {.nullVal = "sysdate"}}, {"writing", this, &Essay::writing, &Essay::setWriting}
/// An invalid date and a real that is no number hold nothing; a constant property keeps its value.
class DMLColumn
{
public:
    template <typename T>
    DMLColumn(const char *name, T &property, DMLOption option = {})
        : name(QString::fromLatin1(name).toLower())
        , option(std::move(option))
        , value([&property] { return valueOf(property); })
        , setValue([&property](const QVariant &value) { convert(value, property); })
    {
    }

    template <typename Record, typename Get, typename Set>
    DMLColumn(const char *name, Record *record, Get get, Set set, DMLOption option = {})
        : name(QString::fromLatin1(name).toLower())
        , option(std::move(option))
        , value([record, get] { return valueOf(std::invoke(get, record)); })
        , setValue([record, set](const QVariant &value) {
            std::decay_t<std::invoke_result_t<Get, Record *>> converted;
            convert(value, converted);
            std::invoke(set, record, converted);
        })
    {
    }

    QString name; ///< in lower case
    DMLOption option;
    std::function<QVariant()> value;
    /// Takes the value of a row or of the property's own type.
    std::function<void(const QVariant &)> setValue;

private:
    static QVariant valueOf(const QString &text) { return text; }
    static QVariant valueOf(const QDateTime &date) { return date.isValid() ? date : QVariant(); }
    static QVariant valueOf(double number) { return qIsNaN(number) ? QVariant() : number; }
    static QVariant valueOf(qint32 number) { return number; }
    static QVariant valueOf(bool flag) { return flag; }
    static QVariant valueOf(const QVariant &value) { return value; }

    static void convert(const QVariant &value, QString &text);
    static void convert(const QVariant &value, QDateTime &date);
    static void convert(const QVariant &value, double &number);
    static void convert(const QVariant &value, qint32 &number);
    static void convert(const QVariant &value, bool &flag);
    static void convert(const QVariant &value, QVariant &property) { property = value; }
    template <typename T> static void convert(const QVariant &, const T &) { }
};
