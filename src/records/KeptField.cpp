#include "records/KeptField.h"

#include "foundation/LinkedHashMap.h"
#include "foundation/Numbers.h"

void KeptField::read(const XmlElement &element) const
{
    const QString kept = element.attribute(m_attribute);
    if (auto *const *text = std::get_if<QString *>(&m_field)) {
        **text = kept;
    } else if (auto *const *integer = std::get_if<qint32 *>(&m_field)) {
        **integer = wholeInteger(kept);
    } else {
        const double real = wholeReal(kept);
        *std::get<double *>(m_field) = qIsFinite(real) ? real : 0;
    }
}

void KeptField::write(XmlElement &element) const
{
    const QString text = std::visit([](auto *field) { return textForm(*field); }, m_field);
    if (m_when == Always || !text.isEmpty())
        element.setAttribute(m_attribute, text);
}
