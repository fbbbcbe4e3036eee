#pragma once

#include <QObject>
#include <QQmlParserStatus>
#include <QtQml/qqmlregistration.h>

#include <limits>

/// Steps a number through its range and writes the text that shows it. Limits that nobody has set hold nothing back.
/// Only a new value, a new maximum and a click write the text anew.
class SpinButtonLogic : public QObject, public QQmlParserStatus
{
    Q_OBJECT
    QML_ELEMENT
    Q_INTERFACES(QQmlParserStatus)
    Q_PROPERTY(double maxValue MEMBER m_maximum WRITE setMaxValue)
    Q_PROPERTY(double minValue MEMBER m_minimum WRITE setMinValue)
    Q_PROPERTY(double fluctuationUnit MEMBER fluctuationUnit)
    Q_PROPERTY(bool isRotation MEMBER isRotation)
    Q_PROPERTY(bool isProgressStatus MEMBER isProgressStatus)
    Q_PROPERTY(bool isDisplayTxt MEMBER isDisplayTxt)
    Q_PROPERTY(int precision MEMBER m_precision WRITE setPrecision)
    Q_PROPERTY(QString title MEMBER m_title WRITE setTitle)
    Q_PROPERTY(double text READ text WRITE setText NOTIFY textChanged)
    Q_PROPERTY(bool isUsing MEMBER m_isUsing WRITE setIsUsing)
    Q_PROPERTY(QString displayText MEMBER displayText NOTIFY displayTextChanged)
    Q_PROPERTY(bool decreaseButtonEnable MEMBER decreaseButtonEnable NOTIFY buttonsChanged)
    Q_PROPERTY(bool increaseButtonEnable MEMBER increaseButtonEnable NOTIFY buttonsChanged)

public:
    using QObject::QObject;

    void setMaxValue(double maximum);
    void setMinValue(double minimum);
    void setPrecision(int decimals);
    void setTitle(const QString &title) { m_title = title + ' '; }
    double text() const { return m_value; }
    /// A value outside the range becomes the minimum, until a range comes that holds it.
    void setText(double value);
    /// The same without a look at the range.
    Q_INVOKABLE void dataBinding(int value);
    /// Enables or disables both buttons.
    void setIsUsing(bool isUsing);

    Q_INVOKABLE void decrease();
    Q_INVOKABLE void increase();

    void classBegin() override { }
    void componentComplete() override { showValue(); }

    double fluctuationUnit = Unset;
    bool isRotation = false; ///< a step beyond one end leads to the other
    bool isProgressStatus = true; ///< "3/12" instead of title and value
    bool isDisplayTxt = false; ///< the title alone
    QString displayText;
    bool decreaseButtonEnable = true;
    bool increaseButtonEnable = true;

Q_SIGNALS:
    void textChanged();
    void displayTextChanged();
    void buttonsChanged();
    void decreaseButtonClick();
    void increaseButtonClick();

private:
    static constexpr double Unset = std::numeric_limits<double>::quiet_NaN();

    bool isOutside(double value) const { return value < m_minimum || value > m_maximum; }
    /// False when the range refuses the step.
    bool step(double distance, double beyondTheEnd);
    void take(double value);
    void takeRefused();
    void showValue();
    QString valueText() const;

    double m_maximum = Unset;
    double m_minimum = Unset;
    double m_value = Unset;
    double m_refused = Unset;
    int m_precision = 0;
    QString m_title;
    bool m_isUsing = true;
};
