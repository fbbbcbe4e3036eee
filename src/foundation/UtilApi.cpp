#include "foundation/UtilApi.h"

#include "foundation/Chance.h"
#include "foundation/Numbers.h"

#include <QRegularExpression>
#include <QStringDecoder>

#include <algorithm>
#include <cmath>

namespace
{

constexpr QChar IdeographicSpace(0x3000);

const std::pair<QString, QString> Escapes[]{{QStringLiteral("<"), QStringLiteral("##lt;##")},
    {QStringLiteral(">"), QStringLiteral("##gt;##")}, {QStringLiteral("{"), QStringLiteral("##lb;##")},
    {QStringLiteral("}"), QStringLiteral("##rb;##")}, {QStringLiteral("&"), QStringLiteral("##amp;##")}};

std::optional<QString> fromUtf8(const QByteArray &bytes)
{
    QStringDecoder decoder(QStringDecoder::Utf8, QStringDecoder::Flag::Stateless);
    const QString text = decoder(bytes);
    return decoder.hasError() ? std::nullopt : std::optional(text);
}

/// A malformed sequence leaves the text as it is.
QString percentDecoded(const QString &text)
{
    static const QRegularExpression malformed(QStringLiteral("%(?![0-9A-Fa-f]{2})"));
    if (text.contains(malformed))
        return text;
    return fromUtf8(QByteArray::fromPercentEncoding(text.toUtf8())).value_or(text);
}

} // namespace

double UtilApi::roundSecond(double x)
{
    return std::floor(x / 0.01 + 0.5) * 0.01;
}

QString UtilApi::replace(QString text, const QString &pattern, const QString &replacement)
{
    return text.replace(QRegularExpression(pattern), replacement);
}

bool UtilApi::isNullOrEmpty(const QString &text, bool trimCheck)
{
    if (!trimCheck)
        return text.isEmpty();
    static const QString blanks = QStringLiteral(" \t\r\n\f");
    return text == IdeographicSpace
        || std::all_of(text.begin(), text.end(), [](QChar character) { return blanks.contains(character); });
}

qint32 UtilApi::parseInteger(const QString &text, qint32 standard)
{
    return isNullOrEmpty(text) ? standard : leadingInteger(text);
}

QString UtilApi::getAttributeValueInXmlNode(const XmlElement &node, const QString &name, const QString &standard)
{
    return node.attribute(name, standard);
}

void UtilApi::setAttributeValueInXmlNode(XmlElement &node, const QString &name, const QString &value)
{
    if (!value.isEmpty())
        node.setAttribute(name, value);
}

XmlElement &UtilApi::appendElementInXMLNode(XmlElement &node, const QString &name)
{
    return node.append(XmlElement(name));
}

double UtilApi::calculateScale(int width, int height, int baseWidth, int baseHeight)
{
    return std::min(double(width) / baseWidth, double(height) / baseHeight);
}

bool UtilApi::convertBool(const QString &text)
{
    static const QStringList yes{
        QStringLiteral("T"), QStringLiteral("Y"), QStringLiteral("TRUE"), QStringLiteral("YES")};
    return yes.contains(text.toUpper());
}

QString UtilApi::makeBlank(const QString &text)
{
    QString blank = text;
    std::replace_if(
        blank.begin(), blank.end(), [](QChar character) { return character != u' '; }, u'_');
    return blank;
}

void UtilApi::trace(const QStringList &values)
{
    static const QString error = QStringLiteral("ERROR");
    if (values.isEmpty())
        return;
    if (!LOG_TAG.isEmpty() && (values.size() < 2 || (values.first() != error && values.first() != LOG_TAG)))
        return;
    const bool tagged = values.size() > 1;
    const QString message = u' ' + (tagged ? values.mid(1) : values).join(u' ');
    const bool isError = tagged && values.first() == error;
    Log2File::getInstance().logging("UtilApi", isError ? Log2File::ERROR : Log2File::INFO, message);
}

QString UtilApi::Base64Decoding(const QString &text)
{
    static const QRegularExpression encoded(QStringLiteral("^[A-Za-z0-9+/=]+$"));
    const QString packed = QString(text).remove(u' ');
    if (packed.size() % 4 != 0 || !packed.contains(encoded))
        return text;
    const auto decoded = QByteArray::fromBase64Encoding(packed.toLatin1(), QByteArray::AbortOnBase64DecodingErrors);
    return decoded ? fromUtf8(*decoded).value_or(text) : text;
}

QString UtilApi::ConvertForGetting(QString text)
{
    if (!text.contains(QLatin1String("##")))
        return text;
    for (const auto &[character, escape] : Escapes)
        text.replace(escape, character);
    return text;
}

QString UtilApi::ConvertForSending(QString text)
{
    for (const auto &[character, escape] : Escapes)
        text.replace(character, escape);
    return text;
}

LinkedHashMap<double, QStringList> UtilApi::getBlankList(const QString &text)
{
    LinkedHashMap<double, QStringList> blanks;
    QStringList examples; // an entry without its own takes those of the entry before it
    for (const QString &entry : text.split(QStringLiteral("||"), Qt::SkipEmptyParts)) {
        const auto headEnd = entry.indexOf(u'^');
        const QString head = headEnd < 0 ? QString() : entry.left(headEnd);
        const QStringList tail = entry.mid(headEnd + 1).split(u'^');
        if (tail.size() >= 2)
            examples = tail.at(1).split(u'|');
        blanks.put(wholeReal(head.section(u'|', 0, 0)), QStringList(tail.first()) + examples);
    }
    return blanks;
}

LinkedHashMap<double, double> UtilApi::getChunkList(const QString &text)
{
    LinkedHashMap<double, double> chunks;
    for (const QString &entry : text.split(QStringLiteral("||"), Qt::SkipEmptyParts)) {
        const auto headEnd = entry.indexOf(u'^');
        const QStringList head = entry.left(std::max<qsizetype>(headEnd, 0)).split(u'|');
        if (head.size() != 2)
            continue;
        if (const double length = wholeReal(head.at(1)); length > 0)
            chunks.put(wholeReal(head.at(0)), length);
    }
    return chunks;
}

QStringList UtilApi::getExampleList(const QString &text)
{
    QStringList examples;
    for (const QString &entry : text.split(QStringLiteral("||"), Qt::SkipEmptyParts)) {
        for (const QString &field : entry.split(u'^').mid(1)) {
            if (!field.isEmpty())
                examples.append(percentDecoded(field));
        }
    }
    return examples;
}

double UtilApi::getRandomNum(double min, double max, double step)
{
    if (min == 0 && max == 0)
        return Chance::real();
    if (min > max)
        std::swap(min, max);
    const double r = Chance::real() * (max - min + step) + min;
    return std::floor(r / step) * step;
}

quint32 UtilApi::convertHtmlToColor(const QString &text)
{
    return text.mid(1).toUInt(nullptr, 16);
}
