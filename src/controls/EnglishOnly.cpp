#include "controls/EnglishOnly.h"

#include "controls/Machine.h"

#include <QGuiApplication>
#include <QInputMethod>

void EnglishOnly::setField(QQuickItem *field)
{
    m_field = field;
    // by which the field decides for itself
    connect(field, SIGNAL(readOnlyChanged(bool)), this, SLOT(apply()));
    apply();
}

void EnglishOnly::setIsOn(bool isOn)
{
    m_isOn = isOn;
    apply();
}

void EnglishOnly::apply()
{
    if (!m_field)
        return;
    const bool isComposed = !m_isOn || !Machine::hasPointer();
    m_field->setFlag(QQuickItem::ItemAcceptsInputMethod, isComposed && !m_field->property("readOnly").toBool());
    QGuiApplication::inputMethod()->update(Qt::ImEnabled);
}
