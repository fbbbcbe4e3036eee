#pragma once

#include "popups/VariableCountDown.h"

/// The count-down of word pages: it may stand for no limit, and its picture loses a dot for each part of the time.
class VariableCountDown1 : public VariableCountDown
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("belongs to its page")

public:
    using VariableCountDown::initTimer;
    using VariableCountDown::VariableCountDown;

    QString text() const override
    {
        return countDownVal() == Unlimited || limitTime == Unlimited ? QStringLiteral("∞") : VariableCountDown::text();
    }

    static constexpr int Unlimited = -1;

    int limitTime = 0; ///< seconds for which all dots stand
    int imgDotCount = 10;

protected:
    bool countsSeconds() const override { return VariableCountDown::countsSeconds() || countDownFormat == u"SSS"; }
    bool isCutNow() override
    {
        const int ticksOfDot = limitTime / imgDotCount;
        if (ticksOfDot <= 0 || ++m_ticks != ticksOfDot)
            return false;
        m_ticks = 0;
        return true;
    }
    void resetCut() override { m_ticks = 0; }

private:
    int m_ticks = 0;
};
