#pragma once

#include <QFont>
#include <QObject>
#include <QtQml/qqmlregistration.h>

/// Which state a picture button shows. The selected flag turns over at every release, also of a plain button, and
/// before the owner hears of the click.
class ImageButtonExLabelLogic : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString state READ state NOTIFY stateChanged)
    Q_PROPERTY(bool selected READ selected WRITE setSelected NOTIFY selectedChanged)
    Q_PROPERTY(bool toggleEnabled MEMBER toggleEnabled)
    Q_PROPERTY(bool enabled READ enabled WRITE setEnabled)

public:
    using QObject::QObject;

    /// "up", "over", "down", "selected" or "disabled".
    const QString &state() const { return m_state; }
    bool selected() const { return m_selected; }
    /// Shows the flag whether or not the button is a toggle or enabled.
    void setSelected(bool selected);
    bool enabled() const { return m_enabled; }
    void setEnabled(bool enabled);

    /// The largest size, not above that of the font and not below 13, at which the text leaves room on both sides.
    Q_INVOKABLE static int sizeOnOneLine(const QString &text, const QFont &font, double width);

    Q_INVOKABLE void press();
    Q_INVOKABLE void release();
    Q_INVOKABLE void enter();
    Q_INVOKABLE void leave();

    bool toggleEnabled = false;

Q_SIGNALS:
    void stateChanged();
    void selectedChanged();

private:
    void show(const QString &state);
    void showOr(const QString &unselected);

    QString m_state = "up";
    bool m_selected = false;
    bool m_enabled = true;
};
