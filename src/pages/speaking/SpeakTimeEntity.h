#pragma once

#include <QObject>
#include <QtQml/qqmlregistration.h>

namespace speaking
{

/// How long the learner and the native speaker took for the same, as texts of minutes and seconds.
struct SpeakTimeEntity {
    Q_GADGET
    QML_VALUE_TYPE(speakTimeEntity)
    Q_PROPERTY(QString studentTimeM MEMBER studentTimeM FINAL)
    Q_PROPERTY(QString studentTimeS MEMBER studentTimeS FINAL)
    Q_PROPERTY(QString nativeTimeM MEMBER nativeTimeM FINAL)
    Q_PROPERTY(QString nativeTimeS MEMBER nativeTimeS FINAL)

public:
    SpeakTimeEntity() = default;
    SpeakTimeEntity(int studentSeconds, int nativeSeconds)
        : studentTimeM(twoDigits(studentSeconds / 60))
        , studentTimeS(twoDigits(studentSeconds % 60))
        , nativeTimeM(twoDigits(nativeSeconds / 60))
        , nativeTimeS(twoDigits(nativeSeconds % 60))
    {
    }

    QString studentTimeM, studentTimeS, nativeTimeM, nativeTimeS;

private:
    static QString twoDigits(int number) { return QStringLiteral("%1").arg(number, 2, 10, QChar('0')); }
};

} // namespace speaking
