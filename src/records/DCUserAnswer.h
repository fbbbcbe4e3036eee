#pragma once

#include "records/UserAnswer.h"

/// One try at one sentence of dictation or composition. The deductions are negative.
struct DCOneAnswer {
    double kxPoint = 0;
    qint32 hitMinusPoint = 0; ///< for each hint
    qint32 wrongMinusPoint = 0; ///< for each wrong attempt
    qint32 retryKXPoint = 0; ///< the same three for a try beyond those that count
    qint32 retryHitMinusPoint = 0;
    qint32 retryWrongMinusPoint = 0;
    qint32 useHitCount = 0;
    qint32 wrongCount = 0;
    qint32 bonusMultiply = 1;

    qint32 calculateKXPoint() const;
    qint32 calculateRetryKXPoint() const;
};

/// The answer to one sentence of dictation or composition. It grows with every try; as many tries as the step is
/// repeated count, later ones give retry points only.
class DCUserAnswer : public UserAnswer
{
public:
    explicit DCUserAnswer(qint32 repeatCount = 1)
        : repeatCount(repeatCount)
    {
    }

    void addDCOneAnswer(const DCOneAnswer &oneTry);
    /// How many tries have counted.
    qint32 tryCount() const { return m_hintCounts.size(); }

    void writeToXMLNode(XmlElement &element) override;
    void readFromXMLNode(const XmlElement &element) override;

    qint32 repeatCount;

private:
    QList<qint32> m_hintCounts; ///< of the tries that counted
};
