/*
 * Drives a window from a short text as a person would, and reports pictures that fail to come.
 * runScript waits for the page, then takes the orders one by one and stops at the first that
 * fails. press and type go through waitFor, which lets events run in slices of pass() until the
 * control is there and the loading popup is closed. Mouse and key events are sent straight to the
 * window, so it must all run on the window's thread.
 */
#include "pagebench/Script.h"

#include "controls/PictureSource.h"
#include "foundation/Clock.h"
#include "popups/LoadingPopup.h"

#include <QCoreApplication>
#include <QEventLoop>
#include <QKeySequence>
#include <QMouseEvent>
#include <QQuickItem>

#include <functional>

namespace
{

constexpr int PollMs = 50;
constexpr int PatienceMs = 60'000;

void pass(int ms)
{
    // A nested loop keeps the page, its timers and its loading going while the script waits.
    // Sleeping here would freeze the very things it waits for.
    QEventLoop loop;
    Clock::instance().later(ms, &loop, [&loop] { loop.quit(); });
    loop.exec();
}

/// What is seen of an item and in it. findChildren() misses what has only a visual parent.
QList<QQuickItem *> seen(QQuickItem *item)
{
    // What is hidden or fully transparent takes its children with it, so the whole branch is left
    // out.
    if (!item->isVisible() || item->opacity() == 0)
        return {};
    QList<QQuickItem *> items{item};
    // A parent comes before its children, and siblings keep the order of childItems(). This order
    // settles which item is the third of a name.
    for (QQuickItem *child : item->childItems())
        items += seen(child);
    return items;
}

QQuickItem *find(const QQuickWindow &window, const QString &name, int number)
{
    QList<QQuickItem *> named = seen(window.contentItem());
    erase_if(named, [&name](const QQuickItem *item) { return item->objectName() != name || !item->isEnabled(); });
    // Numbers start at 1. value() gives null past the end and for 0, which is also what runScript
    // makes of a number it cannot read.
    return named.value(number - 1);
}

/// Whether it holds before the patience ends, while nothing is loaded.
bool waitFor(const std::function<bool()> &condition)
{
    // The pause comes before the check, so the effects of the order before have 50 ms to show.
    // 60,000 ms in steps of 50 give up to 1,200 checks.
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
        QStringList names;
        for (const QQuickItem *one : seen(window.contentItem())) {
            if (!one->objectName().isEmpty())
                names.append(one->objectName());
        }
        qWarning("%s cannot be pressed. There are: %s", qPrintable(name), qPrintable(names.join(' ')));
        return false;
    }
    // No events run between the last check and this search, so it finds the same item again.
    const QQuickItem *item = find(window, name, number);
    const QPointF place = item->mapToScene(item->boundingRect().center());
    bool isTaken = false;
    for (const auto type : {QEvent::MouseButtonPress, QEvent::MouseButtonRelease}) {
        const auto buttons = type == QEvent::MouseButtonPress ? Qt::LeftButton : Qt::NoButton;
        QMouseEvent event(type, place, window.mapToGlobal(place), Qt::LeftButton, buttons, Qt::NoModifier);
        QCoreApplication::sendEvent(&window, &event);
        const QEventPoint &point = event.points().first();
        // Either event may show a grab. What the press found is kept, because a release ends the
        // grab.
        isTaken |= event.exclusiveGrabber(point) || !event.passiveGrabbers(point).isEmpty();
    }
    if (!isTaken)
        qWarning("Nothing took the press of %s. Did it come too soon after another one?", qPrintable(name));
    return isTaken;
}

void pressKey(QQuickWindow &window, int key, const QString &text = {})
{
    for (const QEvent::Type type : {QEvent::KeyPress, QEvent::KeyRelease}) {
        QKeyEvent event(type, key, Qt::NoModifier, text);
        QCoreApplication::sendEvent(&window, &event);
    }
}

bool type(QQuickWindow &window, const QString &text)
{
    if (!waitFor([&] { return window.activeFocusItem() && window.activeFocusItem() != window.contentItem(); })) {
        qWarning("No field has the focus.");
        return false;
    }
    // Qt's key codes for Latin letters are those of the capitals, so "a" is sent as key 0x41,
    // while the text that reaches the field stays "a".
    for (const QChar letter : text)
        pressKey(window, letter.toUpper().unicode(), letter);
    return true;
}

/// By the name that the toolkit has for it, such as "Return" or "Left".
bool pressKey(QQuickWindow &window, const QString &name)
{
    const QKeySequence keys(name);
    if (keys.isEmpty())
        return false;
    pressKey(window, keys[0].key(), name == "Return" ? "\r" : "");
    return true;
}

} // namespace

bool runScript(const QString &script, const PageLife &pages, QQuickWindow &window)
{
    if (!waitFor([&pages] { return pages.page(); })) {
        qWarning("The page does not come.");
        return false;
    }
    // The split comes first, so a typed text cannot contain ";".
    for (const QString &line : script.split(';', Qt::SkipEmptyParts)) {
        const QStringList words = line.simplified().split(' ');
        const QString &order = words.first();
        bool isDone = words.size() > 1;
        // "type" cuts its text from the line itself, not from the words, which simplified() has
        // robbed of double spaces.
        if (isDone && order == "wait")
            pass(words.at(1).toInt());
        else if (isDone && order == "press")
            isDone = press(window, words.at(1), words.value(2, "1").toInt());
        else if (isDone && order == "type")
            isDone = type(window, line.trimmed().mid(order.size() + 1));
        else if (isDone && order == "key")
            isDone = pressKey(window, words.at(1));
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

void tellMissingPictures(const QQuickWindow &window)
{
    // Kept between calls and counted by file. The count passes 2 once and goes on rising, so the
    // warning is not repeated at later looks.
    static QHash<QString, int> looks;
    for (const QQuickItem *item : seen(window.contentItem())) {
        for (const auto *picture : item->findChildren<PictureSource *>(Qt::FindDirectChildrenOnly)) {
            const QString &file = picture->file();
            // one that has just come is shown by the next look
            if (!file.isEmpty() && picture->url().isEmpty() && ++looks[file] == 2)
                qWarning("%s has not come. Is it in the page's list of pictures?", qPrintable(file));
        }
    }
}
