#include "link/KXMessage.h"

#include "link/KXMessageUtil.h"

namespace
{

// lets texts and logs show these values like any other
const bool textFormsKnown =
    QMetaType::registerConverter(&KXMessage::toString) && QMetaType::registerConverter(&Function::toString);

} // namespace

void KXMessage::put(const QString &key, const QVariant &value)
{
    m_lhArgs.put(key, value.isValid() ? value : QVariant(QString()));
}

void KXMessage::clear()
{
    *this = KXMessage();
}

QByteArray KXMessage::getBytes() const
{
    return KXMessageUtil::getBytes(*this);
}

bool KXMessage::setBytes(const QByteArray &frame)
{
    return KXMessageUtil::setMessage(*this, frame);
}

QString Function::toString() const
{
    QStringList lines{"columnName:" + columnName, "sentence:" + sentence, "funcList:"};
    QStringList items;
    for (const QVariant &item : funcList)
        items.append(textForm(item));
    lines.last() += items.join('\n');
    return lines.join('\n');
}
