#pragma once

#include <QObject>
#include <QtQml/qqmlregistration.h>

namespace report
{

/// The points of a menu against its maximum, as a bar.
class KXPointGauge : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the page has them")
    Q_PROPERTY(QString id MEMBER id CONSTANT FINAL)
    Q_PROPERTY(QString stepName MEMBER stepName CONSTANT FINAL)
    Q_PROPERTY(QString imgKXPointGauge MEMBER imgKXPointGauge CONSTANT FINAL)
    /// Whether the contents has such a menu. Wrong answers may have cost more points than the right ones earned.
    Q_PROPERTY(bool hasPoints READ hasPoints NOTIFY changed FINAL)
    Q_PROPERTY(int kxPoint READ kxPoint NOTIFY changed FINAL)
    Q_PROPERTY(int maxKXPoint READ maxKXPoint NOTIFY changed FINAL)
    Q_PROPERTY(int barWidth READ barWidth NOTIFY changed FINAL)
    Q_PROPERTY(int retryKXPoint READ retryKXPoint NOTIFY changed FINAL)

public:
    KXPointGauge(const QString &id, const QString &stepName, const QString &picture, QObject *page)
        : QObject(page)
        , id(id)
        , stepName(stepName)
        , imgKXPointGauge(picture)
    {
    }

    bool hasPoints() const { return m_hasPoints; }
    int kxPoint() const { return m_kxPoint; }
    int maxKXPoint() const { return m_maxKXPoint; }
    int retryKXPoint() const { return m_retryKXPoint; }
    /// From 30 without points to 130; whoever has more than the maximum fills it, too.
    int barWidth() const
    {
        if (!m_hasPoints || m_maxKXPoint <= 0)
            return 0;
        return 30 + int(std::clamp<qint64>(100LL * m_kxPoint / m_maxKXPoint, 0, 100));
    }
    /// A maximum of 0 or less is none.
    void setPoints(int kxPoint, int maxKXPoint, int retryKXPoint)
    {
        m_hasPoints = true;
        m_kxPoint = kxPoint;
        m_maxKXPoint = std::max(0, maxKXPoint);
        m_retryKXPoint = retryKXPoint;
        Q_EMIT changed();
    }

    const QString id; ///< the menu's code
    const QString stepName;
    const QString imgKXPointGauge;

Q_SIGNALS:
    void changed();

private:
    bool m_hasPoints = false;
    int m_kxPoint = 0;
    int m_maxKXPoint = 0;
    int m_retryKXPoint = 0; ///< earned by answering again
};

} // namespace report
