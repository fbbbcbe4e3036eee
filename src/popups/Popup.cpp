/*
 * Runs the life of a pop-up: open() puts it on the PopupLayer, close() lets the subclass leave,
 * takes it off and then emits closed.
 */
#include "popups/Popup.h"

#include "popups/PopupLayer.h"

#include <QPointer>

Popup::Popup(QObject *parent)
    : QObject(parent)
{
    PopupLayer::instance(); // outlives every pop-up, also the static ones
}

Popup::~Popup()
{
    leaveScreen();
}

void Popup::open(Owner owner, bool isModal)
{
    if (m_isOpen)
        return;
    m_owner = owner;
    m_isModal = isModal;
    m_isOpen = true;
    // stopsStudy() may depend on isModal(), so m_isModal is set before.
    if (stopsStudy())
        m_standstill = std::make_unique<StudyClock::Standstill>();
    PopupLayer::instance().add(*this);
    Q_EMIT opened();
    Q_EMIT openChanged();
}

void Popup::close(bool commit, const QVariant &data)
{
    if (!m_isOpen || m_isLeaving)
        return;
    // A close() called from within leave() returns at once.
    m_isLeaving = true;
    const QPointer<Popup> self(this);
    leave();
    if (!self)
        return;
    m_isLeaving = false;
    // Held locally, the standstill lasts until the receivers of closed have run, even if one
    // deletes the pop-up.
    const auto untilAnswered = std::move(m_standstill);
    leaveScreen();
    Q_EMIT closed(commit, data);
}

void Popup::leaveScreen()
{
    m_isOpen = false;
    Q_EMIT openChanged();
    PopupLayer::instance().remove(*this);
}

QUrl Popup::viewIn(const QString &room, const QString &name)
{
    return QStringLiteral("qrc:/qt/qml/learningtools/%1/%2.qml").arg(room, name);
}
