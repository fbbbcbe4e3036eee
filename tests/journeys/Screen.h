#pragma once

#include "shell/KXLearningToolsMobile.h"
#include "support/MovedClock.h"
#include "support/TestAcademy.h"

#include <QQmlApplicationEngine>
#include <QQuickWindow>
#include <QRandomGenerator>

/// The application against the class server on an off-screen window, and a learner who presses what he sees there: with
/// a finger on tablets, with the mouse on desktops.
class Screen
{
public:
    /// The sample accounts' passwords are their names.
    struct Call {
        QString user = "minjun";
        QString contents = "1000";
        QString homework = "-1";
        QString type = "S";
        QString level = "ELE";
        QString machine = "MOBILE";
        QString essay = "-1";

        friend void PrintTo(const Call &call, std::ostream *out) { *out << qPrintable(call.user + call.contents); }
    };

    Screen();

    /// Starts the application, in place of the one that ran before.
    void start(const Call &call);
    /// Starts it and goes as far as the first page.
    void study(const Call &call);
    bool hasEnded() const { return m_hasEnded; }

    /// What the learner sees under this name; none when it is not on the screen.
    QQuickItem *find(const QString &name) const;
    bool sees(const QString &name) const { return find(name); }
    /// Whether any text on the screen has these words.
    bool reads(const QString &words) const;
    bool waitFor(const std::function<bool()> &condition) { return clock.advanceUntil(condition); }
    /// Waits until it can be pressed. False when it never can.
    bool press(const QString &name);
    /// Leaves the application by this button and the question that follows.
    bool leaveBy(const QString &button);
    /// Presses a step or group of the study menu by its name, opening the menu first.
    bool choose(const QString &step);
    /// Types into whatever has the keys, as one who uses an input method.
    void type(const QString &text);
    /// Presses a key for whatever has the keys.
    void key(Qt::Key key);
    /// One of all that have a name, also if it can't be pressed.
    void pressAny(QRandomGenerator &random);
    /// Wherever it is, and whatever lies over it.
    void pressAt(QPointF place);
    /// For whoever wants to look.
    void savePicture(const QString &path);

    KXLearningToolsMobile &shell() { return *m_shell; }
    /// The study page, once it is of this kind.
    template <class Page> Page &page()
    {
        Page *page = nullptr;
        if (!waitFor([&] { return page = dynamic_cast<Page *>(m_shell->pages()->page()); }))
            qFatal("the page does not come");
        return *page;
    }

    MovedClock clock;
    TestAcademy academy;

private:
    bool pressFirst(const std::function<bool(const QQuickItem *)> &isWanted);
    QQuickWindow &window() const { return *static_cast<QQuickWindow *>(m_engine->rootObjects().first()); }

    std::unique_ptr<KXLearningToolsMobile> m_shell;
    std::unique_ptr<QQmlApplicationEngine> m_engine;
    bool m_hasEnded = false;
};
