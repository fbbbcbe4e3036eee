#pragma once

#include <QObject>
#include <QPointF>
#include <QStringList>
#include <QtQml/qqmlregistration.h>

/// What the badge says about an answer, and from where it moves how far: a gain rises above the answer, anything else
/// sinks below it.
class EffectKXPointLogic : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString mark MEMBER mark NOTIFY played)
    Q_PROPERTY(QString sign MEMBER sign NOTIFY played)
    Q_PROPERTY(QStringList digits MEMBER digits NOTIFY played)
    Q_PROPERTY(QPointF place MEMBER place NOTIFY played)
    Q_PROPERTY(double middle MEMBER middle NOTIFY played)
    Q_PROPERTY(int move MEMBER move NOTIFY played)

public:
    using QObject::QObject;

    static constexpr int Width = 188;
    static constexpr int Height = 62;

    /// The spot of the answer and its points; more than three digits play nothing.
    Q_INVOKABLE void play(int x, int y, int points, bool wrong = false, bool markOnly = false);

    /// Pictures, as Picture.file.
    QString mark;
    QString sign; ///< empty with the mark alone
    QStringList digits;
    QPointF place;
    double middle = 0; ///< the answer's place in the badge, over which the pictures stand
    int move = 0; ///< down

Q_SIGNALS:
    void played();
};
