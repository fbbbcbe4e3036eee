#pragma once

#include "foundation/LinkedHashMap.h"
#include "foundation/Log2File.h"
#include "foundation/XmlElement.h"

/// Small helpers that every room uses.
class UtilApi
{
public:
    /// Which traces are written: those whose first value equals it, and "ERROR"; all when it is empty.
    static inline QString LOG_TAG = QStringLiteral("--->");

    static double roundSecond(double x);
    static QString replace(QString text, const QString &pattern, const QString &replacement);
    static bool isNullOrEmpty(const QString &text, bool trimCheck = false);
    static qint32 parseInteger(const QString &text, qint32 standard = 0);

    static QString getAttributeValueInXmlNode(
        const XmlElement &node, const QString &name, const QString &standard = {});
    /// An empty value leaves the element as it was.
    static void setAttributeValueInXmlNode(XmlElement &node, const QString &name, const QString &value);
    static XmlElement &appendElementInXMLNode(XmlElement &node, const QString &name);

    template <typename Key, typename Value>
    static Value getValue(const LinkedHashMap<Key, Value> &map, const Key &key, const Value &standard)
    {
        return map.containsKey(key) ? map.get(key) : standard;
    }
    /// Puts only what is not there yet.
    template <typename Key, typename Value>
    static bool putLHM(LinkedHashMap<Key, Value> &map, const Key &key, const Value &value)
    {
        if (map.containsKey(key))
            return false;
        map.put(key, value);
        return true;
    }

    static double calculateScale(int width, int height, int baseWidth, int baseHeight);
    static bool convertBool(const QString &text);
    static QString makeBlank(const QString &text);

    template <typename... Values> static void tracelog(const Values &...values) { trace({textForm(values)...}); }

    /// Texts that the server may store as Base64; any other text is given back unchanged.
    static QString Base64Decoding(const QString &text);
    /// Undoes the escapes in which selected texts arrive.
    static QString ConvertForGetting(QString text);
    static QString ConvertForSending(QString text);

    /// The readings of a blank specification, entries "index|length^answer^example|example" separated by "||": word
    /// index to answer and examples, word index to length, and all texts after the heads.
    static LinkedHashMap<double, QStringList> getBlankList(const QString &text);
    static LinkedHashMap<double, double> getChunkList(const QString &text);
    static QStringList getExampleList(const QString &text);

    /// A random multiple of `step` from min to max; a real below 1 when both are 0.
    static double getRandomNum(double min, double max, double step = 1);
    /// The 24-bit colour of "#rrggbb".
    static quint32 convertHtmlToColor(const QString &text);

private:
    static void trace(const QStringList &values);
};
