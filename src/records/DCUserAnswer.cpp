/*
 * Turns tries into points and keeps their hint counts. The length of that list is also the number
 * of tries that counted, so it decides whether the next try gives study points or retry points.
 */
#include "records/DCUserAnswer.h"

#include "foundation/Numbers.h"

qint32 DCOneAnswer::calculateKXPoint() const
{
    // 10 points with two hints at -2 and one wrong attempt at -3 leave 3, or 6 with a bonus of 2.
    // A negative sum becomes 0 before the bonus.
    const double points = kxPoint + double(useHitCount) * hitMinusPoint + double(wrongCount) * wrongMinusPoint;
    return std::max(withoutFraction(points), 0) * bonusMultiply;
}

qint32 DCOneAnswer::calculateRetryKXPoint() const
{
    return std::max(retryKXPoint + useHitCount * retryHitMinusPoint + wrongCount * retryWrongMinusPoint, 0);
}

void DCUserAnswer::addDCOneAnswer(const DCOneAnswer &oneTry)
{
    if (tryCount() >= repeatCount) {
        addPoints(0, oneTry.calculateRetryKXPoint());
        return;
    }
    m_hintCounts.append(oneTry.useHitCount);
    addPoints(oneTry.calculateKXPoint(), 0);
}

void DCUserAnswer::writeToXMLNode(XmlElement &element)
{
    UserAnswer::writeToXMLNode(element);
    QStringList counts;
    for (const qint32 count : m_hintCounts)
        counts.append(QString::number(count));
    if (detailSave && !counts.isEmpty())
        element.setAttribute("userHintCount", counts.join(u','));
}

void DCUserAnswer::readFromXMLNode(const XmlElement &element)
{
    UserAnswer::readFromXMLNode(element);
    // This restores `tryCount` as well, so an answer read back goes on where it stopped.
    for (const QString &count : element.attribute("userHintCount").split(u',', Qt::SkipEmptyParts))
        m_hintCounts.append(leadingInteger(count));
}
