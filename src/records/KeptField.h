#pragma once

#include "foundation/XmlElement.h"

#include <variant>
#include <vector>

/// One field of a record and the attribute that keeps it in the learning-history document. A record names its fields
/// once, for writing and for reading. An absent attribute reads as an empty text or 0.
class KeptField
{
public:
    enum When { NotEmpty, Always };

    KeptField(QString attribute, QString &text, When when = NotEmpty)
        : m_attribute(std::move(attribute))
        , m_field(&text)
        , m_when(when)
    {
    }
    KeptField(QString attribute, qint32 &number)
        : m_attribute(std::move(attribute))
        , m_field(&number)
    {
    }
    KeptField(QString attribute, double &number)
        : m_attribute(std::move(attribute))
        , m_field(&number)
    {
    }

    void read(const XmlElement &element) const;
    void write(XmlElement &element) const;

private:
    QString m_attribute;
    std::variant<QString *, qint32 *, double *> m_field;
    When m_when = Always;
};
using KeptFields = std::vector<KeptField>;
