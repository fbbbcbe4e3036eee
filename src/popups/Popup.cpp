#include "popups/Popup.h"

#include "popups/PopupLayer.h"

Popup::Popup(QObject *parent)
    : QObject(parent)
{
    PopupLayer::instance(); // outlives every pop-up, also the static ones
}

Popup::~Popup()
{
    PopupLayer::instance().remove(*this);
}

void Popup::open(Owner owner, bool isModal)
{
    if (m_isOpen)
        return;
    m_owner = owner;
    m_isModal = isModal;
    m_isOpen = true;
    PopupLayer::instance().add(*this);
    Q_EMIT opened();
    Q_EMIT openChanged();
}

void Popup::close(bool commit, const QVariant &data)
{
    if (!m_isOpen)
        return;
    m_isOpen = false;
    PopupLayer::instance().remove(*this);
    Q_EMIT openChanged();
    Q_EMIT closed(commit, data);
}

QUrl Popup::viewIn(const QString &room, const QString &name)
{
    return QStringLiteral("qrc:/qt/qml/learningtools/%1/%2.qml").arg(room, name);
}
