#include "link/DMLColumn.h"

#include "foundation/DateTimeApi.h"
#include "foundation/Numbers.h"
#include "foundation/UtilApi.h"

void DMLColumn::convert(const QVariant &value, QString &text)
{
    text = value.typeId() == QMetaType::QString ? value.toString() : QString();
}

void DMLColumn::convert(const QVariant &value, QDateTime &date)
{
    date = value.typeId() == QMetaType::QDateTime ? value.toDateTime() : DateTimeApi::toDate(value.toString());
}

void DMLColumn::convert(const QVariant &value, double &number)
{
    number = wholeReal(value.toString());
}

void DMLColumn::convert(const QVariant &value, qint32 &number)
{
    number = wholeInteger(value.toString());
}

void DMLColumn::convert(const QVariant &value, bool &flag)
{
    flag = UtilApi::convertBool(value.toString());
}
