#pragma once

#include "foundation/StudyClock.h"

#include <QObject>
#include <QPointF>
#include <QUrl>
#include <QVariant>
#include <QtQml/qqmlregistration.h>

#include <memory>

/// What lies over the screen for a while: a notice, a question, a side window, a splash. It knows no view; its view is
/// the file that view() names, which has a `required property` named "popup". Open pop-ups stand on the PopupLayer.
class Popup : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("each kind of pop-up is a class of its own")
    Q_PROPERTY(QUrl view READ view CONSTANT FINAL)
    Q_PROPERTY(Popup::Owner owner READ owner NOTIFY opened FINAL)
    Q_PROPERTY(bool isModal READ isModal NOTIFY opened FINAL)
    Q_PROPERTY(bool isOpen READ isOpen NOTIFY openChanged FINAL)

public:
    /// What it covers and is centred over.
    enum class Owner { Application, LearningArea };
    Q_ENUM(Owner)

    explicit Popup(QObject *parent = nullptr);
    ~Popup() override;

    virtual QUrl view() const = 0;
    Owner owner() const { return m_owner; }
    /// Takes every press beside it, so that nothing below can be reached.
    bool isModal() const { return m_isModal; }
    bool isOpen() const { return m_isOpen; }
    /// Whether it keeps a press there, in the stage's units, from what lies below it.
    virtual bool covers(QPointF) const { return m_isModal; }
    /// Whether a press beside it, but on a tool, is only told to it and reaches nothing below.
    virtual bool takesPressBeside() const { return false; }
    /// Whether it keeps what is typed from what lies below it.
    virtual bool takesKeys() const { return m_isModal; }
    /// Whether the study's time stands still until the learner has answered.
    virtual bool stopsStudy() const { return false; }

    /// Opening an open pop-up and closing a closed one do nothing.
    virtual void open(Owner owner, bool isModal = true);
    /// `commit` and `data` answer whoever opened it.
    Q_INVOKABLE void close(bool commit = false, const QVariant &data = {});

    /// The view of a pop-up of this room or of a page: "popups", "NoticePopupView".
    static QUrl viewIn(const QString &room, const QString &name);

Q_SIGNALS:
    void opened();
    void openChanged();
    /// It has left the screen.
    void closed(bool commit, const QVariant &data);
    /// Something beside an open pop-up that is not modal was pressed. Whatever lies there has had its press by then,
    /// unless the pop-up takes it.
    void pressedOutside();

protected:
    /// Called once for each closing, while it is still on the screen.
    virtual void leave() { }

private:
    void leaveScreen();

    Owner m_owner = Owner::Application;
    bool m_isModal = true;
    bool m_isOpen = false;
    bool m_isLeaving = false;
    std::unique_ptr<StudyClock::Standstill> m_standstill;
};
