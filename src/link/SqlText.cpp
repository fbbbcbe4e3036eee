/*
 * Builds pieces of SQL text: nested replace calls that mark special characters in a selected
 * expression, and patterns for "like".
 */
#include "link/SqlText.h"

#include <QRegularExpression>

namespace
{

QString replaced(const QString &expression, const char *character, const char *marker)
{
    return QStringLiteral("replace(%1, '%2', '##%3;##')").arg(expression, character, marker);
}

} // namespace

QString SqlText::escaped(const QString &expression)
{
    // The markers contain none of the replaced characters, so a later pass leaves earlier marks
    // alone: "a<b" comes out as "a##lt;##b".
    return replaced(replaced(replaced(expression, "<", "lt"), ">", "gt"), "&", "amp");
}

QString SqlText::escapedWithBraces(const QString &expression)
{
    const QString brackets = replaced(replaced(expression, "<", "lt"), ">", "gt");
    return replaced(replaced(replaced(brackets, "{", "lb"), "}", "rb"), "&", "amp");
}

QString SqlText::beginsWith(const QString &typed)
{
    static const QRegularExpression special(R"(([\\%_]))");
    // The typed "50%" becomes "50\%%", where only the last percent sign is a wildcard.
    return QString(typed).replace(special, R"(\\1)") + '%';
}
