#pragma once

#include "link/KXMessage.h"

#include <QtEndian>

/// Frames: a 32-bit body length, a 16-bit command length, the UTF-8 command and the arguments as one typed value. All
/// integers are big-endian.
class KXMessageUtil
{
public:
    static constexpr int HEADER_SIZE = 4;
    /// No reader takes more, the length field included.
    static constexpr int LargestFrame = 16 * 1024 * 1024;

    /// Nothing when the frame would be larger than the largest.
    static QByteArray getBytes(const KXMessage &message);
    static bool setMessage(KXMessage &message, const QByteArray &frame);
    /// The frame without a body, with which servers greet.
    static QByteArray greeting() { return QByteArray(HEADER_SIZE, '\0'); }
    static qint32 bodyLength(const char *header) { return qFromBigEndian<qint32>(header); }
};

/// Typed values: a tag byte, a 32-bit payload length and the payload. Writers append one whole value to the buffer.
class KXMessageUtil2
{
public:
    enum Tag : quint8 {
        BYTES_TYPE = 0,
        STRING_TYPE = 1,
        DATE_TYPE = 2,
        LINKEDLIST_TYPE = 3,
        LINKEDHASHMAP_TYPE = 4,
        FUNCTION_TYPE = 5,
        MESSAGE_TYPE = 6,
    };
    /// How deep values may lie in each other; a reader refuses more.
    static constexpr int DeepestLevel = 64;

    static void arr2Buf(QByteArray &buffer, const QByteArray &bytes);
    static void str2Buf(QByteArray &buffer, const QString &text);
    static void dat2Buf(QByteArray &buffer, const QDateTime &date);
    static void ll2Buf(QByteArray &buffer, const QVariantList &list);
    static void lh2Buf(QByteArray &buffer, const LinkedHashMap<> &map);
    static void func2Buf(QByteArray &buffer, const Function &function);
    static void msg2Buf(QByteArray &buffer, const KXMessage &message);
};
