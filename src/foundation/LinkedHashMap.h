#pragma once

#include <QDateTime>
#include <QList>
#include <QStringList>
#include <QVariant>

#include <concepts>

/// Strict equality of untyped values: a text never equals a number, numbers of any width compare by value.
bool strictlyEqual(const QVariant &left, const QVariant &right);

/// The text form of an untyped value: numbers as the shortest decimal text, nothing as "null".
QString textForm(const QVariant &value);

template <typename T> bool strictlyEqual(const T &left, const T &right)
{
    return left == right;
}

/// A list of keys and values in the order of insertion. Keys may repeat; the first entry of a key answers for it.
/// Without arguments it is the untyped map of messages and rows.
template <typename Key = QVariant, typename Value = QVariant> class LinkedHashMap
{
public:
    void put(Key key, Value value)
    {
        m_keys.append(std::move(key));
        m_values.append(std::move(value));
    }

    /// The value of the first entry with this key, or an empty one.
    Value get(const Key &key) const
    {
        const auto index = indexOf(m_keys, key);
        return index < 0 ? Value() : m_values.at(index);
    }

    /// That value as a text.
    QString text(const Key &key) const requires std::same_as<Value, QVariant> { return get(key).toString(); }

    /// Removes the first entry with this key.
    bool remove(const Key &key)
    {
        const auto index = indexOf(m_keys, key);
        if (index < 0)
            return false;
        m_keys.removeAt(index);
        m_values.removeAt(index);
        return true;
    }

    void clear()
    {
        m_keys.clear();
        m_values.clear();
    }

    qsizetype size() const { return m_keys.size(); }
    bool isEmpty() const { return m_keys.isEmpty(); }
    bool containsKey(const Key &key) const { return indexOf(m_keys, key) >= 0; }
    bool containsValue(const Value &value) const { return indexOf(m_values, value) >= 0; }

    /// The map's own sequences, not copies: who changes one keeps both of the same length.
    QList<Key> &keys() { return m_keys; }
    QList<Value> &values() { return m_values; }
    const QList<Key> &keys() const { return m_keys; }
    const QList<Value> &values() const { return m_values; }

    QString toString() const
    {
        QStringList lines;
        for (qsizetype i = 0; i < size(); ++i)
            lines.append(textForm(m_keys.at(i)) + u'=' + textForm(m_values.at(i)));
        return lines.join(u'\n');
    }

    bool operator==(const LinkedHashMap &other) const = default;

private:
    template <typename T> static qsizetype indexOf(const QList<T> &list, const T &wanted)
    {
        for (qsizetype i = 0; i < list.size(); ++i) {
            if (strictlyEqual(list.at(i), wanted))
                return i;
        }
        return -1;
    }

    QList<Key> m_keys;
    QList<Value> m_values;
};

Q_DECLARE_METATYPE(LinkedHashMap<>)
