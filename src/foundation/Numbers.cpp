#include "foundation/Numbers.h"

#include <QRegularExpression>

#include <cmath>
#include <limits>

qint32 leadingInteger(QStringView text)
{
    text = text.trimmed();
    const bool negative = text.startsWith(u'-');
    if (negative || text.startsWith(u'+'))
        text = text.sliced(1);
    const bool hexadecimal = text.startsWith(QStringLiteral("0x"), Qt::CaseInsensitive);
    if (hexadecimal)
        text = text.sliced(2);
    quint32 number = 0;
    for (const QChar character : text) {
        const char16_t code = character.unicode();
        quint32 digit = 16;
        if (code >= u'0' && code <= u'9')
            digit = code - u'0';
        else if (hexadecimal && (code | 0x20) >= u'a' && (code | 0x20) <= u'f')
            digit = (code | 0x20) - u'a' + 10;
        if (digit >= (hexadecimal ? 16u : 10u))
            break;
        number = number * (hexadecimal ? 16u : 10u) + digit;
    }
    return static_cast<qint32>(negative ? 0u - number : number);
}

double wholeReal(QStringView text)
{
    text = text.trimmed();
    if (text.isEmpty())
        return 0;
    bool ok = false;
    const double number = text.toDouble(&ok);
    return ok ? number : qQNaN();
}

qint32 wholeInteger(QStringView text)
{
    return withoutFraction(wholeReal(text));
}

qint32 withoutFraction(double number)
{
    return std::abs(number) <= std::numeric_limits<qint32>::max() ? static_cast<qint32>(number) : 0;
}

double leadingReal(QStringView text)
{
    static const QRegularExpression form(QStringLiteral("^\\s*([+-]?(?:\\d+\\.?\\d*|\\.\\d+)(?:[eE][+-]?\\d+)?)"));
    const auto match = form.match(text.toString());
    return match.hasMatch() ? match.capturedView(1).toDouble() : qQNaN();
}
