#pragma once

#include "foundation/LinkedHashMap.h"

/// One protocol message: a command and its arguments, in the order in which they travel.
class KXMessage
{
public:
    KXMessage() = default;
    explicit KXMessage(QString cmd)
        : m_cmd(std::move(cmd))
    {
    }

    void setCmd(const QString &cmd) { m_cmd = cmd; }
    const QString &getCmd() const { return m_cmd; }

    /// Appends an argument; nothing is stored as the empty text.
    void put(const QString &key, const QVariant &value);
    QVariant get(const QString &key) const { return m_lhArgs.get(key); }
    /// The text form of an argument; empty without one.
    QString text(const QString &key) const { return m_lhArgs.text(key); }
    bool containsKey(const QString &key) const { return m_lhArgs.containsKey(key); }
    bool containsValue(const QVariant &value) const { return m_lhArgs.containsValue(value); }
    bool remove(const QString &key) { return m_lhArgs.remove(key); }

    void setArgs(LinkedHashMap<> arguments) { m_lhArgs = std::move(arguments); }
    LinkedHashMap<> &getArgs() { return m_lhArgs; }
    const LinkedHashMap<> &getArgs() const { return m_lhArgs; }

    void clear();

    /// The whole frame, its length field included; nothing when no reader would take it.
    QByteArray getBytes() const;
    /// Reads a whole frame; false, and nothing changed, when it breaks the rules.
    bool setBytes(const QByteArray &frame);

    QString toString() const { return m_cmd + "\r\n" + m_lhArgs.toString(); }

    bool operator==(const KXMessage &) const = default;

private:
    QString m_cmd;
    LinkedHashMap<> m_lhArgs;
};
Q_DECLARE_METATYPE(KXMessage)

/// A function value of the SQL layer.
struct Function {
    QString columnName;
    QString sentence;
    QVariantList funcList;

    QString toString() const;
    bool operator==(const Function &) const = default;
};
Q_DECLARE_METATYPE(Function)
