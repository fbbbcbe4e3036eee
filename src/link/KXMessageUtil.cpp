#include "link/KXMessageUtil.h"

#include "foundation/DateTimeApi.h"

#include <QHash>

namespace
{

template <typename Integer> void appendInteger(QByteArray &buffer, Integer value)
{
    const Integer bigEndian = qToBigEndian(value);
    buffer.append(reinterpret_cast<const char *>(&bigEndian), sizeof(Integer));
}

/// Writes a value's tag and leaves its length open until the payload stands.
class OpenValue
{
public:
    OpenValue(QByteArray &buffer, KXMessageUtil2::Tag tag)
        : m_buffer(buffer)
    {
        m_buffer.append(static_cast<char>(tag));
        appendInteger<qint32>(m_buffer, 0);
        m_start = m_buffer.size();
    }
    ~OpenValue()
    {
        qToBigEndian<qint32>(static_cast<qint32>(m_buffer.size() - m_start), m_buffer.data() + m_start - 4);
    }
    Q_DISABLE_COPY_MOVE(OpenValue)

private:
    QByteArray &m_buffer;
    qsizetype m_start;
};

void appendFrame(QByteArray &buffer, const KXMessage &message)
{
    const auto start = buffer.size();
    const QByteArray cmd = message.getCmd().toUtf8();
    appendInteger<qint32>(buffer, 0);
    appendInteger<qint16>(buffer, static_cast<qint16>(cmd.size()));
    buffer.append(cmd);
    KXMessageUtil2::lh2Buf(buffer, message.getArgs());
    const auto body = buffer.size() - start - KXMessageUtil::HEADER_SIZE;
    qToBigEndian<qint32>(static_cast<qint32>(body), buffer.data() + start);
}

void appendValue(QByteArray &buffer, const QVariant &value)
{
    static const int mapType = qMetaTypeId<LinkedHashMap<>>();
    static const int functionType = qMetaTypeId<Function>();
    static const int messageType = qMetaTypeId<KXMessage>();

    const int type = value.typeId();
    if (type == QMetaType::QString)
        KXMessageUtil2::str2Buf(buffer, *static_cast<const QString *>(value.constData()));
    else if (!value.isValid())
        KXMessageUtil2::str2Buf(buffer, {});
    else if (type == QMetaType::QVariantList || type == QMetaType::QStringList)
        KXMessageUtil2::ll2Buf(buffer, value.toList());
    else if (type == mapType)
        KXMessageUtil2::lh2Buf(buffer, *static_cast<const LinkedHashMap<> *>(value.constData()));
    else if (type == QMetaType::QByteArray)
        KXMessageUtil2::arr2Buf(buffer, *static_cast<const QByteArray *>(value.constData()));
    else if (type == QMetaType::QDateTime)
        KXMessageUtil2::dat2Buf(buffer, value.toDateTime());
    else if (type == functionType)
        KXMessageUtil2::func2Buf(buffer, *static_cast<const Function *>(value.constData()));
    else if (type == messageType)
        KXMessageUtil2::msg2Buf(buffer, *static_cast<const KXMessage *>(value.constData()));
    else
        KXMessageUtil2::str2Buf(buffer, textForm(value));
}

/// Reads values from one frame. After the first breach everything that it reads is empty and `failed` stays true.
class FrameReader
{
public:
    FrameReader(const char *frame, qsizetype size, int level)
        : m_frame(frame)
        , m_end(size)
        , m_level(level)
    {
    }

    bool read(KXMessage &message)
    {
        m_position = KXMessageUtil::HEADER_SIZE;
        const auto cmdLength = integer<qint16>(m_end);
        const QString cmd = QString::fromUtf8(bytes(cmdLength, m_end));
        bytes(5, m_end); // the tag and length of the arguments are not looked at
        LinkedHashMap<> arguments = map(m_end);
        if (m_failed)
            return false;
        message.setCmd(cmd);
        message.setArgs(std::move(arguments));
        return true;
    }

private:
    /// The next bytes, without a copy; none when they would pass the limit.
    QByteArrayView bytes(qsizetype length, qsizetype limit)
    {
        if (m_failed || length < 0 || length > limit - m_position) {
            m_failed = true;
            return {};
        }
        const QByteArrayView view(m_frame + m_position, length);
        m_position += length;
        return view;
    }

    template <typename Integer> Integer integer(qsizetype limit)
    {
        const QByteArrayView view = bytes(sizeof(Integer), limit);
        return view.isEmpty() ? 0 : qFromBigEndian<Integer>(view.data());
    }

    QVariantList list(qsizetype limit)
    {
        QVariantList items;
        const auto count = integer<qint32>(limit);
        for (qint32 i = 0; i < count && !m_failed; ++i)
            items.append(value(limit));
        return items;
    }

    LinkedHashMap<> map(qsizetype limit)
    {
        LinkedHashMap<> entries;
        const auto count = integer<qint32>(limit);
        for (qint32 i = 0; i < count && !m_failed; ++i) {
            QVariant key = value(limit);
            entries.put(std::move(key), value(limit));
        }
        return entries;
    }

    Function function(qsizetype limit)
    {
        const auto text = [this, limit] {
            integer<quint8>(limit); // the tag is not looked at
            const auto length = integer<qint32>(limit);
            return QString::fromUtf8(bytes(length, limit));
        };
        Function function;
        function.columnName = text();
        function.sentence = text();
        bytes(5, limit); // neither the tag nor the length of the list is looked at
        function.funcList = list(limit);
        return function;
    }

    QVariant message(QByteArrayView frame)
    {
        KXMessage message;
        FrameReader reader(frame.data(), frame.size(), m_level);
        m_failed = !reader.read(message);
        return QVariant::fromValue(message);
    }

    QVariant value(qsizetype limit)
    {
        const auto tag = integer<quint8>(limit);
        const auto length = integer<qint32>(limit);
        const auto start = m_position;
        const QByteArrayView payload = bytes(length, limit);
        if (m_failed || m_level == KXMessageUtil2::DeepestLevel) {
            m_failed = true;
            return {};
        }
        const auto end = m_position;
        m_position = start;
        ++m_level;
        QVariant value = read(static_cast<KXMessageUtil2::Tag>(tag), payload, end);
        --m_level;
        m_position = end;
        return value;
    }

    QVariant read(KXMessageUtil2::Tag tag, QByteArrayView payload, qsizetype end)
    {
        switch (tag) {
        case KXMessageUtil2::BYTES_TYPE:
            return payload.toByteArray();
        case KXMessageUtil2::STRING_TYPE:
            return QString::fromUtf8(payload);
        case KXMessageUtil2::DATE_TYPE: {
            const QDateTime date = DateTimeApi::toDate(QString::fromUtf8(payload));
            return date.isValid() ? QVariant(date) : QVariant();
        }
        case KXMessageUtil2::LINKEDLIST_TYPE:
            return list(end);
        case KXMessageUtil2::LINKEDHASHMAP_TYPE:
            return QVariant::fromValue(map(end));
        case KXMessageUtil2::FUNCTION_TYPE:
            return QVariant::fromValue(function(end));
        case KXMessageUtil2::MESSAGE_TYPE:
            return message(payload);
        }
        m_failed = true;
        return {};
    }

    const char *m_frame;
    const qsizetype m_end;
    qsizetype m_position = 0;
    int m_level;
    bool m_failed = false;
};

} // namespace

QByteArray KXMessageUtil::getBytes(const KXMessage &message)
{
    QByteArray frame;
    appendFrame(frame, message);
    return frame.size() > LargestFrame ? QByteArray() : frame;
}

bool KXMessageUtil::setMessage(KXMessage &message, const QByteArray &frame)
{
    return FrameReader(frame.constData(), frame.size(), 0).read(message);
}

void KXMessageUtil2::arr2Buf(QByteArray &buffer, const QByteArray &bytes)
{
    const OpenValue value(buffer, BYTES_TYPE);
    buffer.append(bytes);
}

void KXMessageUtil2::str2Buf(QByteArray &buffer, const QString &text)
{
    const OpenValue value(buffer, STRING_TYPE);
    buffer.append(text.toUtf8());
}

void KXMessageUtil2::dat2Buf(QByteArray &buffer, const QDateTime &date)
{
    const OpenValue value(buffer, DATE_TYPE);
    buffer.append(DateTimeApi::toString(date).toUtf8());
}

void KXMessageUtil2::ll2Buf(QByteArray &buffer, const QVariantList &list)
{
    const OpenValue value(buffer, LINKEDLIST_TYPE);
    appendInteger(buffer, static_cast<qint32>(list.size()));
    for (const QVariant &item : list)
        appendValue(buffer, item);
}

void KXMessageUtil2::lh2Buf(QByteArray &buffer, const LinkedHashMap<> &map)
{
    const OpenValue value(buffer, LINKEDHASHMAP_TYPE);
    appendInteger(buffer, static_cast<qint32>(map.size()));
    // every occurrence of a key travels with the value of its first entry, written once and then copied
    QHash<QByteArray, std::pair<qsizetype, qsizetype>> firstValues;
    for (qsizetype i = 0; i < map.size() && buffer.size() <= KXMessageUtil::LargestFrame; ++i) {
        const auto keyStart = buffer.size();
        appendValue(buffer, map.keys().at(i));
        const auto start = buffer.size();
        auto &[first, size] = firstValues[buffer.mid(keyStart)];
        if (size > 0) {
            buffer.append(buffer.mid(first, size));
            continue;
        }
        appendValue(buffer, map.values().at(i));
        first = start;
        size = buffer.size() - start;
    }
}

void KXMessageUtil2::func2Buf(QByteArray &buffer, const Function &function)
{
    const OpenValue value(buffer, FUNCTION_TYPE);
    str2Buf(buffer, function.columnName);
    str2Buf(buffer, function.sentence);
    ll2Buf(buffer, function.funcList);
}

void KXMessageUtil2::msg2Buf(QByteArray &buffer, const KXMessage &message)
{
    const OpenValue value(buffer, MESSAGE_TYPE);
    appendFrame(buffer, message);
}
