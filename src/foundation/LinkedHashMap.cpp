/*
 * Compares untyped values and writes them as text, for the lookups and the text form of
 * LinkedHashMap.
 */
#include "foundation/LinkedHashMap.h"

#include <cmath>

namespace
{

bool isNumber(const QVariant &value)
{
    switch (value.typeId()) {
    case QMetaType::Int:
    case QMetaType::UInt:
    case QMetaType::LongLong:
    case QMetaType::ULongLong:
    case QMetaType::Double:
    case QMetaType::Float:
        return true;
    default:
        return false;
    }
}

} // namespace

bool strictlyEqual(const QVariant &left, const QVariant &right)
{
    if (isNumber(left) && isNumber(right))
        return left == right;
    // Comparing the types first keeps the text "1" apart from the number 1, and true apart from 1,
    // as isNumber() leaves out booleans. Two empty values are equal.
    return left.metaType() == right.metaType() && left == right;
}

QString textForm(const QVariant &value)
{
    if (!value.isValid())
        return QStringLiteral("null");
    if (value.typeId() == QMetaType::Double || value.typeId() == QMetaType::Float) {
        const double number = value.toDouble();
        if (qIsNaN(number))
            return QStringLiteral("NaN");
        // "100000", not "1e+05"
        const bool isPlain = number == 0 || (std::abs(number) >= 1e-6 && std::abs(number) < 1e21);
        return QString::number(number, isPlain ? 'f' : 'g', QLocale::FloatingPointShortest);
    }
    // A nested map is written by its own toString(), which comes back here for its keys and
    // values.
    if (value.metaType() == QMetaType::fromType<LinkedHashMap<>>())
        return value.value<LinkedHashMap<>>().toString();
    return value.toString();
}
