/*
 * Loads the XML table of texts and looks them up with fallbacks. A lookup first gathers the text
 * elements of the matching step and description, then narrows them by level and language. Filling
 * in arguments builds on that lookup, so it also works on the bare key when no text is found.
 */
#include "globals/MessageManager.h"

#include "foundation/Log2File.h"

#include <QFile>

#include <algorithm>

MessageManager &MessageManager::instance()
{
    static auto *instance = new MessageManager;
    return *instance;
}

void MessageManager::loadMessageXML(const QString &address)
{
    QFile file(address.startsWith("file://") ? address.sliced(7) : address);
    // An empty reason stands for success, so parsing runs only if the file opened, and the parser
    // then writes its own reason into the same variable.
    QString whyNot = file.open(QIODevice::ReadOnly) ? QString() : file.errorString();
    auto table =
        whyNot.isEmpty() ? XmlElement::parseDocument(QString::fromUtf8(file.readAll()), &whyNot) : std::nullopt;
    if (table)
        m_table = std::move(table);
    else
        Log2File::getInstance().error("MessageManager", address + ": " + whyNot);
}

QString MessageManager::getMessage(
    const QString &stepCode, const QString &messageCode, const QString &levelCode, const QString &langString) const
{
    if (!m_table)
        return messageCode;
    // These pointers lead into the loaded table, so they must not be kept beyond this call: a
    // later load replaces it.
    QList<const XmlElement *> texts;
    for (const XmlElement *step : m_table->children("physicalstep")) {
        for (const XmlElement *desc : step->children("desc")) {
            if (step->attribute("stepcode") == stepCode && desc->attribute("code") == messageCode)
                texts += desc->children("text");
        }
    }
    // Joins the matching texts in document order without a separator: "Good " and "job" give "Good
    // job". No match gives no value, while a matching empty text gives an empty string, which ends
    // the fallbacks below.
    const auto joined = [&texts](const auto &isWanted) -> std::optional<QString> {
        std::optional<QString> result;
        for (const XmlElement *text : texts) {
            if (isWanted(*text))
                result = result.value_or(QString()) + text->attribute("str");
        }
        return result;
    };
    const auto isOfLevel = [](const XmlElement &text, const QString &level) {
        return text.attribute("levelcode") == level;
    };
    auto message = joined(
        [&](const XmlElement &text) { return isOfLevel(text, levelCode) && text.attribute("lang") == langString; });
    if (!message)
        message = joined([&](const XmlElement &text) { return isOfLevel(text, levelCode); });
    if (!message)
        message = joined([&](const XmlElement &text) { return isOfLevel(text, "ELE"); });
    QString result = message.value_or(messageCode);
    // The table writes a line break as two characters, a backslash and an "n"; both are replaced
    // by one real line feed.
    if (const auto lineBreak = result.indexOf("\\n"); lineBreak >= 0)
        result.replace(lineBreak, 2, "\n"); // only the first one
    return result;
}

QString MessageManager::getMessageArgs(const QString &stepCode, const QString &messageCode, const QString &levelCode,
    const QString &langString, const QStringList &arguments) const
{
    QString message = getMessage(stepCode, messageCode, levelCode, langString);
    // Each argument replaces every occurrence of its number: "{0} of {1}" with "3" and "5" gives
    // "3 of 5". A placeholder without an argument stays in the text.
    for (qsizetype i = 0; i < arguments.size(); ++i)
        message.replace(QString("{%1}").arg(i), arguments.at(i));
    return message;
}
