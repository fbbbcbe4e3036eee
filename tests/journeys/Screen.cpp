/*
 * Runs the application inside the test and acts as the learner's eyes and hands. start() builds
 * shell, QML engine and window anew and has to come before anything that looks or presses, as the
 * window is taken from the engine. Looking walks the tree of shown items; a press by name waits
 * until its item stands still, then sends a mouse click or a touch to its centre. Waiting moves
 * the test's clock, while views move in real time, and pressFirst() has to serve both.
 */
#include "journeys/Screen.h"

#include "foundation/AppDirInfoExtend.h"
#include "foundation/Const.h"
#include "journeys/OfferedFiles.h"
#include "popups/LastPress.h"
#include "popups/PopupLayer.h"
#include "support/SoundPlatform.h"

#include <QQuickItem>
#include <QTest>

#include <gtest/gtest.h>

namespace
{

constexpr int MovingMs = 40; ///< in which whatever moves has moved on; views do so in real time

// Leaves out a hidden item with everything below it. Opacity has to be checked on the way down,
// since a child keeps its own value of 1 inside a parent of opacity 0. Parents come before their
// children, which decides who is found first.
void collect(QQuickItem *item, QList<QQuickItem *> &shown)
{
    if (!item->isVisible() || item->opacity() == 0)
        return;
    shown.append(item);
    for (QQuickItem *child : item->childItems())
        collect(child, shown);
}

/// findChild misses what has only a visual parent.
QList<QQuickItem *> shownItems(const QQuickWindow &window)
{
    QList<QQuickItem *> shown;
    collect(window.contentItem(), shown);
    return shown;
}

} // namespace

Screen::Screen()
{
    meetSoundPlatform();
    offerFiles(academy);
    // words without a sound would be left out
    const QString words = academy.value("select group_concat(lower(WORD_EN)) from CONTENTS_WORD_MST");
    // The file is named by the word in lower case with underscores for spaces: "Ice cream" would
    // become ice_cream.mp3.
    for (const QString &word : words.split(','))
        offerFile(academy, "/data/contents/study/VC/" + QString(word).replace(' ', '_') + ".mp3", "no sound");
}

void Screen::start(const Call &call)
{
    m_engine.reset(); // what shows it goes first
    m_shell.reset();
    m_hasEnded = false;
    machine.set(call.machine);
    if (AppDirInfoExtend::instance().setSkinName(call.level))
        offerFiles(academy);
    m_shell = std::make_unique<KXLearningToolsMobile>();
    // Merely notes the wish to leave. Shell and window stay until the next start(), so a test can
    // still read the records of an ended application. Connected before invoke(), so that an early
    // wish is not lost.
    QObject::connect(m_shell.get(), &KXLearningToolsMobile::exitWanted, [this] { m_hasEnded = true; });
    // The port fills %1, then the second arg() fills %2 to %7 in one go, with the user in two
    // places. A default Call gives t=S, u=minjun, w=minjun, c=1000, k=-1, e=-1 and l=ELE.
    m_shell->invoke(QString("hub://start?h=127.0.0.1&p=%1&t=%2&u=%3&w=%3&s=KX&i=&c=%4&k=%5&e=%6&l=%7")
                        .arg(academy.serverInfo().port)
                        .arg(call.type, call.user, call.contents, call.homework, call.essay, call.level));
    m_engine = std::make_unique<QQmlApplicationEngine>();
    // Connected before load(), so that QML warnings during loading fail the test as well as later
    // ones. Those about undecodable data are let through.
    QObject::connect(m_engine.get(), &QQmlEngine::warnings, [](const QList<QQmlError> &warnings) {
        for (const QQmlError &warning : warnings)
            EXPECT_TRUE(warning.description().contains("Error decoding")) << qUtf8Printable(warning.toString());
    });
    m_engine->addImportPath("qrc:/qt/qml");
    // The root view receives its shell while it is created, so this has to precede load().
    m_engine->setInitialProperties({{"shell", QVariant::fromValue(m_shell.get())}});
    m_engine->load(QUrl("qrc:/qt/qml/learningtools/shell/KXLearningToolsView.qml"));
    m_shell->run();
}

void Screen::study(const Call &call)
{
    start(call);
    // A failed ASSERT ends this method but not the test that called it.
    ASSERT_TRUE(press("btnStart"));
    ASSERT_TRUE(waitFor([this] { return m_shell->pages()->page(); }));
}

QQuickItem *Screen::find(const QString &name) const
{
    for (QQuickItem *item : shownItems(window())) {
        if (item->objectName() == name)
            return item;
    }
    return nullptr;
}

bool Screen::reads(const QString &words) const
{
    const QList<QQuickItem *> items = shownItems(window());
    return std::any_of(items.begin(), items.end(),
        [&words](const QQuickItem *item) { return item->property("text").toString().contains(words); });
}

bool Screen::press(const QString &name)
{
    return pressFirst([&name](const QQuickItem *item) { return item->objectName() == name; });
}

bool Screen::leaveBy(const QString &button)
{
    return press(button) && press("btnOk") && waitFor([this] { return m_hasEnded; });
}

bool Screen::choose(const QString &step)
{
    if (!find("lmmStudyMenu") && !press("ibeLeftMenuToggle"))
        return false;
    // The text is compared first: the topmost item has no parent, and a mismatch there keeps
    // parentItem() from being used on it. The parent's name passes over the same words elsewhere
    // on the screen.
    return pressFirst([&step](const QQuickItem *item) {
        return item->property("text") == step && item->parentItem()->objectName() == "menuItem";
    });
}

bool Screen::pressFirst(const std::function<bool(const QQuickItem *)> &isWanted)
{
    std::optional<QPointF> place;
    // Finds the centre of the first match in window coordinates. There is no place while a
    // LoadingPopup is on top, or when that match is missing or disabled; a later match is not
    // tried.
    const auto look = [&] {
        place.reset();
        const QList<Popup *> &popups = PopupLayer::instance().popups();
        if (!popups.isEmpty() && qobject_cast<LoadingPopup *>(popups.last()))
            return;
        const QList<QQuickItem *> items = shownItems(window());
        const auto found = std::find_if(items.begin(), items.end(), isWanted);
        if (found != items.end() && (*found)->isEnabled())
            place = (*found)->mapToScene((*found)->boundingRect().center());
    };
    // Asked repeatedly by waitFor(). An item whose centre moves from 100 to 120 between the two
    // looks is not pressed yet, because the press could land beside it.
    const auto standsStill = [&] {
        look();
        const std::optional<QPointF> before = place;
        if (!before || LastPress::isQuestionNew())
            return false;
        window().grabWindow(); // now all of it is in its place
        QTest::qWait(MovingMs);
        look();
        return place == before;
    };
    if (!waitFor(standsStill))
        return false;
    pressAt(*place);
    clock.advance(LastPress::QuickPressMs); // he looks up what comes next
    return true;
}

void Screen::pressAny(QRandomGenerator &random)
{
    QList<QQuickItem *> items = shownItems(window());
    items.removeIf([](const QQuickItem *item) { return item->objectName().isEmpty(); });
    // Needs at least one named item on the screen. The draw depends on how many there are, so a
    // seed repeats a run only while the same items are shown.
    const QQuickItem *item = items.at(random.bounded(items.size()));
    const QPointF place = item->mapToScene(item->boundingRect().center());
    qInfo("pressing %s", qPrintable(item->objectName()));
    // Items may reach beyond the window, where a learner could not press them.
    if (window().contentItem()->contains(place))
        pressAt(place);
}

void Screen::type(const QString &text)
{
    QInputMethodEvent event;
    event.setCommitString(text);
    QCoreApplication::sendEvent(window().focusObject(), &event);
    QCoreApplication::processEvents();
}

void Screen::key(Qt::Key key)
{
    QTest::keyClick(&window(), key);
    QCoreApplication::processEvents();
}

void Screen::pressAt(QPointF place)
{
    static QPointingDevice *touchScreen = QTest::createTouchDevice();
    if (Const::machineEnum == MachineEnums::PC) {
        QTest::mouseClick(&window(), Qt::LeftButton, {}, place.toPoint());
    } else {
        // Each sequence is sent when its temporary dies at the end of the statement, so the press
        // arrives before the release.
        QTest::touchEvent(&window(), touchScreen).press(0, place.toPoint());
        QTest::touchEvent(&window(), touchScreen).release(0, place.toPoint());
    }
    QCoreApplication::processEvents();
}

void Screen::savePicture(const QString &path)
{
    QCoreApplication::processEvents();
    window().grabWindow().save(path);
}
