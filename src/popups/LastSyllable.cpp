#include "popups/LastSyllable.h"

#include "foundation/Clock.h"

#include <QGuiApplication>
#include <QInputMethod>
#include <QInputMethodEvent>

namespace
{

constexpr int EchoMs = 200;

QString composed()
{
    const QObject *field = QGuiApplication::focusObject();
    return field ? field->property("preeditText").toString() : QString();
}

} // namespace

void LastSyllable::finish()
{
    const QString syllable = composed();
    if (syllable.isEmpty())
        return;
    QInputMethod &method = *QGuiApplication::inputMethod();
    method.commit();
    if (!composed().isEmpty()) {
        method.reset(); // some only commit then
        return;
    }
    // others commit it again a little later, into whatever has the focus by then
    m_syllable = syllable;
    m_end = Clock::instance().milliseconds() + EchoMs;
    qApp->installEventFilter(this);
}

bool LastSyllable::eventFilter(QObject *, QEvent *event)
{
    const bool isOver = Clock::instance().milliseconds() > m_end;
    const bool isEcho = !isOver && event->type() == QEvent::InputMethod
        && static_cast<QInputMethodEvent *>(event)->commitString() == m_syllable;
    if (isOver || isEcho)
        qApp->removeEventFilter(this);
    return isEcho;
}
