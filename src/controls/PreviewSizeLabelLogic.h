#pragma once

#include <QFont>
#include <QObject>
#include <QQmlParserStatus>
#include <QSizeF>
#include <QtQml/qqmlregistration.h>

/// Knows how much room a text needs before anything is drawn. It measures once and keeps the size, whatever changes,
/// until previewMeasure() is called again. Needs no window.
class PreviewSizeLabelLogic : public QObject, public QQmlParserStatus
{
    Q_OBJECT
    QML_ELEMENT
    Q_INTERFACES(QQmlParserStatus)
    Q_PROPERTY(QString text MEMBER text)
    Q_PROPERTY(QFont font MEMBER font)
    Q_PROPERTY(double width MEMBER width)
    Q_PROPERTY(double expectedWidth READ expectedWidth NOTIFY measured)
    Q_PROPERTY(double expectedHeight READ expectedHeight NOTIFY measured)

public:
    using QObject::QObject;

    QString text;
    QFont font;
    double width = 0; ///< where the text wraps; 0 = nowhere

    Q_INVOKABLE void previewMeasure();
    double expectedWidth();
    double expectedHeight();

    void classBegin() override { }
    /// What a view read while it was being built was measured without all of its text and font.
    void componentComplete() override
    {
        m_size = {0, 0};
        Q_EMIT measured();
    }

Q_SIGNALS:
    void measured();

private:
    void measure();

    QSizeF m_size{0, 0};
};
