#pragma once

#include <QObject>
#include <QtQml/qqmlregistration.h>

namespace report
{

/// A classmate's line in the ranking, or among those who were late.
class KXPointGroup : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the page has them")
    Q_PROPERTY(QString userName MEMBER userName CONSTANT FINAL)
    Q_PROPERTY(int kxPoint MEMBER kxPoint CONSTANT FINAL)
    Q_PROPERTY(bool isLearner MEMBER isLearner CONSTANT FINAL)
    Q_PROPERTY(QString pointImg MEMBER pointImg CONSTANT FINAL)
    Q_PROPERTY(QString timeImg MEMBER timeImg CONSTANT FINAL)
    Q_PROPERTY(QString etcText MEMBER etcText CONSTANT FINAL)

public:
    using QObject::QObject;

    QString userRawid;
    QString userName;
    int kxPoint = 0;
    bool isLearner = false; ///< who sits before the screen
    QString pointImg; ///< the medal for his rank; empty without one
    QString timeImg; ///< the medal for having finished early
    QString etcText;
};

} // namespace report
