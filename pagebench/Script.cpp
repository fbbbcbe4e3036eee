#include "pagebench/Script.h"

#include "foundation/Clock.h"
#include "popups/LoadingPopup.h"

#include <QCoreApplication>
#include <QEventLoop>
#include <QMouseEvent>
#include <QQuickItem>

#include <functional>

namespace
{

constexpr int PollMs = 50;
constexpr int PatienceMs = 60'000;

void pass(int ms)
{
    QEventLoop loop;
    Clock::instance().later(ms, &loop, [&loop] { loop.quit(); });
    loop.exec();
}

/// What is seen and has a name. findChildren() misses what has only a visual parent.
void collect(QQuickItem *item, QList<QQuickItem *> &named)
{
    if (!item->isVisible() || item->opacity() == 0)
        return;
    if (!item->objectName().isEmpty())
        named.append(item);
    for (QQuickItem *child : item->childItems())
        collect(child, named);
}

QQuickItem *find(const QQuickWindow &window, const QString &name, int number)
{
    QList<QQuickItem *> named;
    collect(window.contentItem(), named);
    erase_if(named, [&name](const QQuickItem *item) { return item->objectName() != name || !item->isEnabled(); });
    return named.value(number - 1);
}

/// Whether it holds before the patience ends, while nothing is loaded.
bool waitFor(const std::function<bool()> &condition)
{
    for (int waited = 0; waited < PatienceMs; waited += PollMs) {
        pass(PollMs);
        if (!LoadingPopup::getInstance().isOpen() && condition())
            return true;
    }
    return false;
}

bool press(QQuickWindow &window, const QString &name, int number)
{
    if (!waitFor([&] { return find(window, name, number); })) {
        QList<QQuickItem *> named;
        collect(window.contentItem(), named);
        QStringList names;
        for (const QQuickItem *one : named)
            names.append(one->objectName());
        qWarning("%s cannot be pressed. There are: %s", qPrintable(name), qPrintable(names.join(' ')));
        return false;
    }
    const QQuickItem *item = find(window, name, number);
    const QPointF place = item->mapToScene(item->boundingRect().center());
    bool isTaken = false;
    for (const auto type : {QEvent::MouseButtonPress, QEvent::MouseButtonRelease}) {
        const auto buttons = type == QEvent::MouseButtonPress ? Qt::LeftButton : Qt::NoButton;
        QMouseEvent event(type, place, window.mapToGlobal(place), Qt::LeftButton, buttons, Qt::NoModifier);
        QCoreApplication::sendEvent(&window, &event);
        const QEventPoint &point = event.points().first();
        isTaken |= event.exclusiveGrabber(point) || !event.passiveGrabbers(point).isEmpty();
    }
    if (!isTaken)
        qWarning("Nothing took the press of %s. Did it come too soon after another one?", qPrintable(name));
    return isTaken;
}

} // namespace

bool runScript(const QString &script, const PageLife &pages, QQuickWindow &window)
{
    if (!waitFor([&pages] { return pages.page(); })) {
        qWarning("The page does not come.");
        return false;
    }
    for (const QString &line : script.split(';', Qt::SkipEmptyParts)) {
        const QStringList words = line.simplified().split(' ');
        const QString &order = words.first();
        bool isDone = words.size() > 1;
        if (isDone && order == "wait")
            pass(words.at(1).toInt());
        else if (isDone && order == "press")
            isDone = press(window, words.at(1), words.value(2, "1").toInt());
        else if (isDone && order == "save")
            isDone = window.grabWindow().save(words.at(1));
        else
            isDone = false;
        if (!isDone) {
            qWarning("This cannot be done: %s", qPrintable(line));
            return false;
        }
    }
    return true;
}
