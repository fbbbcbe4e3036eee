#pragma once

#include <QString>

#include <cmath>

namespace reading
{

/// How fast the learner read, beside the native speaker.
struct ReadingSpeed {
    int targetTime = 1; ///< the native speaker's, in whole seconds
    int myTime = 1;

    /// From 1, much faster, to 5, much slower.
    int band() const
    {
        const int ratio = myTime * 100 / targetTime;
        return ratio <= 70 ? 1 : ratio <= 90 ? 2 : ratio <= 110 ? 3 : ratio <= 130 ? 4 : 5;
    }
    QString text() const
    {
        static const QString texts[]{"원어민 속도보다 매우 빠름", "원어민 속도보다 조금 빠름", "원어민 속도와 일치",
            "원어민 속도보다 조금 느림", "원어민 속도보다 매우 느림"};
        return texts[band() - 1];
    }
    /// "01분 23초"
    static QString timeText(int seconds)
    {
        return QStringLiteral("%1분 %2초").arg(seconds / 60, 2, 10, QChar('0')).arg(seconds % 60, 2, 10, QChar('0'));
    }
};

} // namespace reading
