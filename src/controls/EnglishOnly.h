#pragma once

#include <QQuickItem>

/// For a field that takes only English. On desktops it gets its keys without the input method, in which Korean may have
/// been left on.
class EnglishOnly : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQuickItem *field MEMBER m_field WRITE setField REQUIRED FINAL)
    Q_PROPERTY(bool isOn MEMBER m_isOn WRITE setIsOn FINAL)

public:
    using QObject::QObject;

    void setField(QQuickItem *field);
    void setIsOn(bool isOn);

private Q_SLOTS:
    void apply();

private:
    QQuickItem *m_field = nullptr;
    bool m_isOn = false;
};
