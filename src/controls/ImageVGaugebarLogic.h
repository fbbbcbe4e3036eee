#pragma once

#include <QObject>
#include <QSizeF>
#include <QtQml/qqmlregistration.h>

/// How much of a gauge's picture its value shows, in the picture's pixels. A gauge that lies may keep the ends of its
/// picture, so that a bar with shaped ends has both at any length.
class ImageVGaugebarLogic : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(double value READ value WRITE setValue NOTIFY changed)
    Q_PROPERTY(double maxValue MEMBER maxValue NOTIFY changed)
    Q_PROPERTY(double minValue MEMBER minValue NOTIFY changed)
    Q_PROPERTY(bool isHorizontalGuage MEMBER isHorizontalGuage NOTIFY changed)
    Q_PROPERTY(int startFiexedLength MEMBER startFiexedLength NOTIFY changed)
    Q_PROPERTY(int endFiexedLength MEMBER endFiexedLength NOTIFY changed)
    Q_PROPERTY(QSizeF pictureSize MEMBER pictureSize NOTIFY changed)
    Q_PROPERTY(int pictureLength READ pictureLength NOTIFY changed)
    Q_PROPERTY(int filled READ filled NOTIFY changed)
    Q_PROPERTY(int endCap READ endCap NOTIFY changed)

public:
    using QObject::QObject;

    /// Within its limits, whichever of them was set first.
    double value() const { return qMax(minValue, qMin(maxValue, m_value)); }
    void setValue(double value);

    /// Along the gauge.
    int pictureLength() const { return int(isHorizontalGuage ? pictureSize.width() : pictureSize.height()); }
    int filled() const;
    /// How much of that is the end of the picture; both ends shrink when the bar is shorter than they are.
    int endCap() const;

    double maxValue = 100;
    double minValue = 0;
    bool isHorizontalGuage = false;
    int startFiexedLength = 0;
    int endFiexedLength = 0;
    QSizeF pictureSize{0, 0}; ///< until the picture is there

Q_SIGNALS:
    void changed();

private:
    double m_value = 0;
};
