#pragma once

#include "foundation/XmlElement.h"

#include <QStringList>

/// Learner texts of the downloaded message table, by step code, key and level. A text that the table lacks is its key.
class MessageManager
{
public:
    static MessageManager &instance();

    bool isLoaded() const { return m_table.has_value(); }
    /// A local file or its "file://" address. What can't be read is logged and leaves the table as it was.
    void loadMessageXML(const QString &address);

    QString getMessage(const QString &stepCode, const QString &messageCode, const QString &levelCode = "ELE",
        const QString &langString = "KOR") const;
    /// Fills "{0}", "{1}" … with the arguments.
    QString getMessageArgs(const QString &stepCode, const QString &messageCode, const QString &levelCode,
        const QString &langString, const QStringList &arguments) const;

private:
    std::optional<XmlElement> m_table;
};
